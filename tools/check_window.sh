#!/usr/bin/env bash
# Plays the game for a minute in real windows: on X11 drawn by itself, on X11 and on Wayland as with a graphics card.
# Meanwhile the sound server restarts and the window is hidden; at last the desktop ends.
#   check_window.sh [x11|card|wayland]...
set -euo pipefail
cd "$(dirname "$(readlink -f "$0")")/.."
tools/install_packages.sh xvfb xdotool weston pulseaudio pulseaudio-utils
tools/prepare.sh release brainy-picnic preview assets

fail() { # REASON
  { echo "In the $place window: $1" && tail -n 5 "$folder/log"; } >&2
  exit 1
}

# Waits until it succeeds, however slow the machine is.
await() { # REASON_TO_FAIL COMMAND...
  local end=$((SECONDS + 120))
  until "${@:2}"; do
    kill -0 "$game" 2>/dev/null || fail "the game has ended too early."
    ((SECONDS < end)) || fail "$1"
    sleep 0.2
  done
}

start_sound_server() {
  pulseaudio -n --daemonize=no --exit-idle-time=-1 -L module-native-protocol-unix -L module-null-sink 2>/dev/null &
  soundServer=$!
}

is_heard() {
  local loudBytes
  loudBytes=$(timeout 1 parec --raw --latency-msec=20 -d @DEFAULT_MONITOR@ 2>/dev/null | tr -d '\0' | wc -c)
  ((loudBytes > 1000))
}

# A number of the player's record.
saved() { sed -n "s/.*\"$1\":\"*\([0-9.]*\).*/\1/p" "$folder/data/brainy-picnic/preferences.txt"; } # NAME
has_changed() { [ "$(saved "$1")" != "$2" ]; } # NAME NUMBER

begins_run() {
  xdotool mousemove 640 610 click 1
  grep -q DailyController "$folder/log" # It has woken up there.
}

start_desktop() {
  mkfifo "$folder/display"
  Xvfb -displayfd 3 -screen 0 1280x720x24 -noreset 3>"$folder/display" 2>/dev/null &
  desktop=$!
  read -r DISPLAY <"$folder/display"
  export DISPLAY=:$DISPLAY
  [ "$place" = wayland ] || return 0
  # Without input it switches its screen off after ten seconds, and asks for no more pictures.
  printf '[shell]\npanel-position=none\nlocking=false\n' >"$folder/weston.ini"
  weston --backend=x11-backend.so --config="$folder/weston.ini" --idle-time=10 --socket=wayland \
    --width=1280 --height=720 --log="$folder/weston.log" 2>/dev/null &
  desktop=$!
  until [ -S "$folder/wayland" ]; do sleep 0.1; done
}

start_game() {
  local settings=(XDG_DATA_HOME="$folder/data")
  [ "$place" = x11 ] || settings+=(SDL_RENDER_DRIVER=opengles2)
  [ "$place" != wayland ] || settings=(-u DISPLAY WAYLAND_DISPLAY=wayland "${settings[@]}")
  env "${settings[@]}" build/release/brainy-picnic >"$folder/log" 2>&1 &
  game=$!
}

play() { # x11|card|wayland
  place=$1
  folder=$(mktemp -d)
  trap 'kill $(jobs -p) 2>/dev/null; wait; rm -rf "$folder"' EXIT
  export HOME=$folder XDG_RUNTIME_DIR=$folder
  unset WAYLAND_DISPLAY SDL_VIDEODRIVER SDL_AUDIODRIVER SDL_RENDER_DRIVER

  # A run to go on with. On Wayland only the full screen has a known place.
  local settings= played run late
  [ "$place" != wayland ] || settings="; press gear; press 1280 x 720"
  build/release/tools/preview test_endless --stage 512 --run 480 --data "$folder/data" \
    --do "restart start; press I agree; wait 1$settings" >"$folder/log" 2>&1 || fail "there is no run to go on with."
  played=$(saved totalPlaytime)

  start_desktop
  start_sound_server
  start_game
  await "the game is not heard." is_heard
  await "the title's Start does not lead into the run." begins_run
  kill $soundServer
  wait $soundServer || true
  start_sound_server
  await "the game is not heard after a restart of the sound server." is_heard

  [ "$place" = wayland ] || xdotool search --name "Brainy Picnic" windowunmap
  await "the game does not save once a minute." has_changed totalPlaytime "$played"
  late=$((($(saved totalPlaytime) - played) / 10000000 - 60))
  ((late < 15)) || fail "hidden, the game plays too slowly: its first minute took $late seconds more."

  run=$(saved dateSecond)
  kill $desktop
  (sleep 30 && kill -9 $game) &
  wait $game || fail "the game does not end with the desktop, but crashes or lives on."
  has_changed dateSecond "$run" || fail "the run is not saved when the desktop ends."
}

[ $# -gt 0 ] || set -- x11 card wayland
plays=()
for place; do
  play "$place" &
  plays+=($!)
done
status=0
for play in "${plays[@]}"; do wait "$play" || status=1; done
exit $status
