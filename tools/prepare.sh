#!/usr/bin/env bash
# Installs what is missing on a Debian machine and builds the game. Run by ./play, ./test and ./preview.
#   prepare.sh [release|debug|sanitize TARGET...]
set -euo pipefail
cd "$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")/.."

packages=(g++ cmake ninja-build pkg-config ccache mold clang-format
  libsdl2-dev libx11-dev libsdl2-image-dev libsdl2-mixer-dev libvorbis-dev libfreetype-dev libharfbuzz-dev
  libgl1-mesa-dri libegl1 libgles2 libdecor-0-plugin-1-cairo nlohmann-json3-dev libssl-dev libsqlite3-dev
  libsqlitecpp-dev librsvg2-dev libqoi-dev
  libgtest-dev libgmock-dev libbenchmark-dev libboost-dev
  abcmidi fluidsynth timgm6mb-soundfont sox libsox-fmt-all jq)
# Node.js and npm may have been installed some other way.
command -v npm >/dev/null || packages+=(nodejs npm)

give_up() { # REASON
  echo "$1" >&2
  exit 1
}

# After a power cut, files can be empty although their names and times say that all is done.
begin() {
  if [ -e build/unfinished ]; then
    echo "The last build was cut off, so all is made anew." >&2
    rm -rf build/*/ node_modules
  fi
  touch build/unfinished
  trap end EXIT
}

end() {
  mkdir -p node_modules # It is missing when nothing could be fetched.
  if [ -n "$(find build node_modules -type f -newer build/unfinished ! -name build.log -print -quit)" ]; then sync -f build; fi
  rm build/unfinished
}

fetch_icons_and_fonts() {
  [ ! node_modules/.package-lock.json -nt package-lock.json ] || return 0
  echo "Fetching icons and fonts." >&2
  npm ci --no-audit --no-fund --loglevel=error >/dev/null ||
    give_up "The icons and fonts could not be fetched. Is there a network? Otherwise, npm's messages above say why."
  touch node_modules/.package-lock.json
}

configure() {
  # A build folder remembers where its sources lay: after a move or a copy it would go on compiling those.
  if [ -f "$folder/build.ninja" ] && grep -qxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "$folder/CMakeCache.txt"; then
    return 0
  fi
  echo "Building Brainy Picnic. The first time takes a few minutes." >&2
  rm -rf "$folder"
  cmake -S . -B "$folder" -G Ninja -DCMAKE_BUILD_TYPE="$buildType" >/dev/null
}

# What has been damaged or removed in a folder since all of it was made is made again.
renew() { # FOLDER WRITTEN_LAST
  mkdir -p "$1"
  if [ -f "$2" ] && [ -n "$(find "$1" -newer "$2" -print -quit)" ]; then
    find "$1" -type f -newer "$2" -delete
    rm "$2"
  fi
}

# A terminal sees ninja's own line of progress; a log gets a line for every hundredth step, and any failure.
build() {
  local jobs
  jobs=$(tools/jobs.sh)
  if [ -t 2 ]; then
    NINJA_STATUS='[%p, %f of %t] ' ninja -C "$folder" -j "$jobs" "$@" >&2
  elif ! ninja -C "$folder" -j "$jobs" "$@" 2>&1 | tee "$folder/build.log" |
    { grep --line-buffered -oE '^\[[0-9]+00/[0-9]+\]' >&2 || true; }; then
    grep -v '^\[' "$folder/build.log" | head -n 80 >&2
    exit 1
  fi
}

mkdir -p build
exec {lock}>build/lock
flock -n $lock || { echo "Waiting for another build here to end." >&2; flock $lock; }
tools/install_packages.sh "${packages[@]}"
[ $# -gt 0 ] || exit 0
begin
folder=build/$1
buildType=${1^}
shift
fetch_icons_and_fonts
configure
if [[ " $* " == *" assets "* ]]; then
  renew build/assets/sheets build/assets/pictures.txt
  renew build/assets/audio build/assets/sounds.txt
  renew build/assets/fonts build/assets/fonts.txt
fi
build "$@"
# Faults in tables that the game can live with.
if [ -s build/assets/faults.txt ]; then cat build/assets/faults.txt >&2; fi
