#!/usr/bin/env bash
# Fails when a folder of src/ includes one that it must not know, or when a file is not as clang-format leaves it.
# Each version of clang-format lays a few lines out in its own way. Debian 12's decides, and with another we don't ask.
set -euo pipefail
cd "$(dirname "$(readlink -f "$0")")/.."
status=0

grep -rnE '^#include "[a-z_]+/' src/*/ | awk -F'[/"]' '
  BEGIN { peers["artifacts"]; peers["research"]; peers["endless_cards"] }  # None of these knows the others.
  FILENAME == "src/floors.txt" { if (/^[a-z]/) { sub(/ .*/, ""); floor[$0] = FNR }; next }
  {
    from = $2
    to = $0; sub(/^[^"]*"/, "", to); sub(/\/.*/, "", to)
    if (!(from in floor)) trouble = from " is missing in src/floors.txt"
    else if (floor[to] > floor[from] || (from != to && from in peers && to in peers)) trouble = from " must not know " to
    else next
    print $0 ": " trouble; failed = 1
  }
  END { exit failed }' src/floors.txt - >&2 || status=1

if [[ $(clang-format --version) == *" version 14."* ]] &&
  ! find src tests tools bench \( -name '*.h' -o -name '*.cpp' \) -print0 |
  xargs -0 -P "$(nproc)" -n 50 clang-format --dry-run -Werror --ferror-limit=1; then
  echo "Run clang-format -i on these files." >&2
  status=1
fi
exit $status
