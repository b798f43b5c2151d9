#!/bin/sh
# Prints how many compilers or tests may run at once: as many as there are processors, if each finds its 0.6 GB.
awk -v processors="$(nproc)" '/^MemAvailable:/ {
  jobs = int($2 / 600000)
  print jobs < 1 ? 1 : jobs < processors ? jobs : processors
}' /proc/meminfo
