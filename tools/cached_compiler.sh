#!/bin/sh
# Runs the compiler through ccache, so that every checkout on the machine shares what is compiled.
#   cached_compiler.sh COMPILER ARGUMENT...

# Newer compilers have new warnings, which must stop nobody but .ci/run.
[ -z "${WARNINGS_ARE_ERRORS:-}" ] || set -- "$@" -Werror

# Once a folder with a blank or a # in its name has filled the cache, every other checkout is told to watch that folder's
# files, and misses changes to its own.
case $0 in *[[:space:]#]*) exec "$@" ;; esac

export CCACHE_BASEDIR="${0%/tools/*}" CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_INODECACHE=1
export CCACHE_SLOPPINESS=pch_defines,time_macros

# A precompiled header that is still there would count as a source of the one that replaces it.
before=
for argument; do
  case $before$argument in -o*.gch) rm -f "$argument" ;; esac
  before=$argument
done
exec ccache "$@"
