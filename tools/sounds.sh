#!/usr/bin/env bash
# Renders the sounds whose notes or recipes have changed since the last time.
#   sounds.sh FOLDER
set -euo pipefail
source=$(readlink -f "$(dirname "$0")/../content/sounds")
mkdir -p "$1"; cd "$1"

# One line a sound: its id and all that it is made from.
recipes() {
  local renderer instruments
  renderer=$(md5sum <"$source/render.sh")
  instruments=$(jq -c .instruments "$source/effects.json" | md5sum)
  paste -d ' ' <(sed -n 's/^X://p' "$source"/music/*.abc) <(cd "$source/music" && md5sum ./*.abc) | sed "s/$/ $renderer/"
  jq -r --arg rest "$renderer $instruments" '.sounds[] | "\(.id) \(tojson) \($rest)"' "$source/effects.json"
}

recipes | sort >wanted.txt
touch made.txt
comm -13 wanted.txt made.txt | while read -r id _; do rm -f "$(printf 'audio_%06d.ogg' "$id")"; done
mapfile -t changed < <(comm -23 wanted.txt made.txt | cut -d ' ' -f 1)
if [ ${#changed[@]} -gt 0 ]; then "$source/render.sh" . "${changed[@]}"; fi
mv wanted.txt made.txt
