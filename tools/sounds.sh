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

# One line for each field that the renderer would stumble over, or turn into silence without a word.
mistakes() {
  jq -r 'def within($least; $most): type == "number" and . >= $least and . <= $most;
    (.instruments | keys + ["sox"]) as $sources | [.sounds[].id] as $ids
    | def is_layer: type == "string" and test("^[^ ]+ -?[0-9]+ .") and (split(" ")[0] | IN($sources[]));
      .sounds[] | . as $row | "sounds/effects.json, \(.name): " + (
        (select(.id | within(0; 999999) and . == floor | not) | "\"id\" is no whole number from 0 to 999999"),
        (select($ids | indices([$row.id]) | length > 1) | "\"id\" stands in two rows"),
        (select(.seconds | within(0.01; 30) | not) | "\"seconds\" is no number from 0.01 to 30"),
        (select(.loudness | within(-70; -10) | not) | "\"loudness\" is no number from -70 to -10"),
        (select(.layers | type == "array" and length > 0 and all(is_layer) | not)
          | "\"layers\" needs texts of an instrument or \"sox\", a level in whole dB, and what it plays"))
  ' "$source/effects.json" 2>&1 | sed -E 's,^(jq: |parse )error,sounds/effects.json: &,' || true
  local tune id
  for tune in "$source"/music/*.abc; do
    id=$(sed -n 's/^X://p' "$tune")
    if [[ ! $id =~ ^[0-9]{1,6}$ ]]; then
      echo "$(name_of "$tune") needs one line \"X:\" with its id, a whole number from 0 to 999999"
    elif [ "$(grep -lx "X:$id" "$source"/music/*.abc | wc -l)" != 1 ]; then
      echo "$(name_of "$tune"): another tune has the id $id too"
    fi
  done
}

file_of() { printf 'audio_%06d.ogg' "$1"; }
name_of() { echo "sounds/music/$(basename "$1")"; }

render() { # ID...
  "$source/render.sh" . "$@" && return
  local id tune
  for id; do
    [ ! -f "$(file_of "$id")" ] || continue
    tune=$(grep -lx "X:$id" "$source"/music/*.abc || true)
    echo "${tune:+$(name_of "$tune"): }the sound with the id $id cannot be rendered" >&2
  done
  return 1
}

if mistakes | grep . >&2; then exit 1; fi
recipes | sort >wanted.txt
[ -f made.txt ] || touch made.txt
comm -3 wanted.txt made.txt | while read -r id _; do rm -f "$(file_of "$id")"; done
mapfile -t missing < <(while read -r id _; do [ -f "$(file_of "$id")" ] || echo "$id"; done <wanted.txt)
if [ ${#missing[@]} -gt 0 ]; then render "${missing[@]}"; fi
mv wanted.txt made.txt
