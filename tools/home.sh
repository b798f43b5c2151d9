# Read by ./play, ./test and ./preview: npm, the compiler's cache and the game's saves need a home folder, and in a
# container it can be one where the user may not write. Once there are saves in it, the game itself says what is wrong.
if [ ! -w "${HOME:-}" ] && [ ! -e "${HOME:-}/.local/share/brainy-picnic" ]; then
  home=$(realpath "$(dirname "${BASH_SOURCE[0]}")/../home")
  echo "Your home folder \"${HOME:-}\" cannot be written to. Until it can, the game uses $home instead." >&2
  export XAUTHORITY=${XAUTHORITY:-${HOME:-}/.Xauthority}  # The key to the screen stays where it is.
  export HOME=$home
fi
