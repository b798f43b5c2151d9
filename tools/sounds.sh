#!/usr/bin/env bash
# Renders the sounds whose notes or recipes have changed since the last time.
#   sounds.sh FOLDER
set -euo pipefail
source=$(readlink -f "$(dirname "$0")/../content/sounds")
mkdir -p "$1"; cd "$1"

# What each sound depends on, one line a sound: id, digest.
digests() {
  local common
  common=$(cat "$source/render.sh" <(jq -c .instruments "$source/effects.json") | md5sum)
  for tune in "$source"/music/*.abc; do
    echo "$(sed -n 's/^X://p' "$tune") $(cat <(md5sum <"$source/render.sh") "$tune" | md5sum)"
  done
  while IFS=$'\t' read -r id row; do
    echo "$id $(md5sum <<<"$common $row")"
  done < <(jq -r '.sounds[] | "\(.id)\t\(tojson)"' "$source/effects.json")
}

digests | sort >wanted.txt
touch made.txt
mapfile -t changed < <(comm -23 wanted.txt made.txt | cut -d ' ' -f 1)
while read -r id _; do rm -f "$(printf 'audio_%06d.ogg' "$id")"; done < <(comm -13 wanted.txt made.txt)
if [ ${#changed[@]} -gt 0 ]; then "$source/render.sh" . "${changed[@]}"; fi
mv wanted.txt made.txt
