#!/usr/bin/env bash
# What the game costs in a window of 1280 x 720 without a graphics card: its start, a late battle, every screen.
#   measure_window.sh [SECONDS]   how long the battle is measured (60)
set -euo pipefail
cd "$(dirname "$(readlink -f "$0")")/.."
battleSeconds=${1:-60}
tools/install_packages.sh xvfb xdotool
tools/prepare.sh release brainy-picnic preview assets
preview=build/release/tools/preview

folder=$(mktemp -d)
trap 'kill $(jobs -p); wait; rm -rf "$folder"' EXIT
mkfifo "$folder/display"
Xvfb -displayfd 3 -screen 0 1280x720x24 -fbdir "$folder" -noreset 3>"$folder/display" 2>/dev/null &
read -r display <"$folder/display"
export DISPLAY=:$display SDL_VIDEODRIVER=x11 SDL_AUDIODRIVER=${SDL_AUDIODRIVER:-dummy} XDG_DATA_HOME=$folder/data
xdotool mousemove 640 610 # Over the title's Start. Without the pointer in it, the window would draw half as often.

# Shows the log only when the command fails.
quietly() { "$@" 2>"$folder/log" || { cat "$folder/log" >&2 && false; }; }
ticks() { awk '{ print $14 + $15 }' "/proc/$game/stat"; }

# Watches the lower left corner: its first change is the first picture, and its last one the title.
start_game() {
  local corner=(od -An -tx1 -N3 -j $(($(stat -c %s "$folder/Xvfb_screen0") - 1280 * 4)) "$folder/Xvfb_screen0")
  local seen last began first title milliseconds=0
  last=$("${corner[@]}")
  began=${EPOCHREALTIME/[.,]/}
  build/release/brainy-picnic 2>/dev/null &
  game=$!
  while ((milliseconds < 3000)); do
    seen=$("${corner[@]}")
    milliseconds=$(((${EPOCHREALTIME/[.,]/} - began) / 1000))
    [ "$seen" = "$last" ] || { first=${first:-$milliseconds} title=$milliseconds last=$seen; }
  done
  echo "first picture: ${first:-never} ms, title: ${title:-never} ms"
}

# measure NAME SECONDS
measure() {
  local before
  before=$(ticks)
  sleep "$2"
  awk -v name="$1" -v seconds="$2" -v ticks=$(($(ticks) - before)) -v perSecond="$(getconf CLK_TCK)" '
    { megabytes[$1] = $2 / 1024 }
    END {
      printf "%s: %.1f %% of a core, %d MB, at most %d MB\n", name, 100 * ticks / perSecond / seconds,
             megabytes["VmRSS:"], megabytes["VmHWM:"]
    }' "/proc/$game/status"
}

quietly $preview test_endless --stage 512 --run 480 --data "$XDG_DATA_HOME" --do "restart start; press I agree"
start_game
xdotool click 1
sleep 4
measure "late battle" "$battleSeconds"
xdotool search --name "Brainy Picnic" windowunmap
sleep 1
measure minimised 20
kill $game
wait $game

echo "The most memory so far, on one walk through the screens:"
quietly $preview test_deck --stage 512 --run 480 --owns 3 --watch "$(tr '\n' ';' <tools/window_walk.txt)"
