#!/usr/bin/env bash
# Installs those of these Debian packages that are missing.
#   install_packages.sh PACKAGE...
set -euo pipefail

missing=()
installed=$(dpkg-query -W -f '${Package} ${db:Status-Abbrev}\n' "$@" 2>/dev/null || true)
for package; do
  [[ $'\n'$installed == *$'\n'"$package ii"* ]] || missing+=("$package")
done
[ ${#missing[@]} -gt 0 ] || exit 0

# A fresh desktop may just be updating itself: then they wait.
apt="apt-get -o DPkg::Lock::Timeout=600"
install="$apt update && DEBIAN_FRONTEND=noninteractive $apt install -y --no-install-recommends ${missing[*]}"
echo "Installing ${#missing[@]} Debian packages that the game needs." >&2
asRoot=
if [ "$(id -u)" != 0 ]; then
  # Not sudo -v, which wants a password also from those who need none.
  if ! command -v sudo >/dev/null || ! sudo true; then
    printf 'That takes an administrator. Have this run as root, then start again:\n\n  %s\n\n' "$install" >&2
    exit 1
  fi
  asRoot=sudo
fi
if ! $asRoot sh -c "$install" >&2; then
  echo "The Debian packages could not be installed. Is there a network? Otherwise, apt's messages above say why." >&2
  exit 1
fi
