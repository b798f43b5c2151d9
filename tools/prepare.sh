#!/usr/bin/env bash
# Installs what is missing on a Debian machine and builds the game. Sourced or run by ./play, ./test and ./preview.
#   prepare.sh FOLDER TARGET... [-- CMAKE_OPTION...]
set -euo pipefail
cd "$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")/.."

packages=(g++ cmake ninja-build pkg-config ccache nodejs npm
  libsdl2-dev libsdl2-image-dev libsdl2-mixer-dev libvorbis-dev libfreetype-dev libharfbuzz-dev
  libgl1-mesa-dri libegl1 libgles2 nlohmann-json3-dev libssl-dev librsvg2-dev libgtest-dev libgmock-dev libbenchmark-dev libboost-dev
  abcmidi fluidsynth timgm6mb-soundfont sox libsox-fmt-all jq)

missing=()
installed=$(dpkg-query -W -f '${Package} ${db:Status-Abbrev}\n' "${packages[@]}" 2>/dev/null || true)
for package in "${packages[@]}"; do
  [[ $'\n'$installed == *$'\n'"$package ii"* ]] || missing+=("$package")
done
# Node.js and npm may have been installed some other way.
if command -v npm >/dev/null; then missing=("${missing[@]/#nodejs/}"); missing=("${missing[@]/#npm/}"); fi
read -ra missing <<<"${missing[*]:-}"
if [ ${#missing[@]} -gt 0 ]; then
  echo "Installing: ${missing[*]}" >&2
  asRoot=(); [ "$(id -u)" = 0 ] || asRoot=(sudo)
  "${asRoot[@]}" apt-get update -qq
  DEBIAN_FRONTEND=noninteractive "${asRoot[@]}" apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
fi

if [ ! node_modules/.package-lock.json -nt package-lock.json ]; then
  npm ci --no-audit --no-fund --loglevel=error >/dev/null
  touch node_modules/.package-lock.json
fi

folder=$1; shift
targets=(); while [ $# -gt 0 ] && [ "$1" != -- ]; do targets+=("$1"); shift; done
[ "${1:-}" != -- ] || shift
[ -f "build/$folder/build.ninja" ] || cmake -S . -B "build/$folder" -G Ninja "$@" >/dev/null
log=build/$folder/build.log
if ! ninja -C "build/$folder" "${targets[@]}" >"$log" 2>&1; then
  tail -n 60 "$log" >&2
  exit 1
fi
# Faults in tables that the game can live with.
if [ -s build/assets/faults.txt ]; then cat build/assets/faults.txt >&2; fi
