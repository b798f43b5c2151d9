#!/bin/sh
# Prints how many compilers or tests may run at once: as many as there are processors, if each finds its 0.6 GB.
# A container may use less memory than the machine has: the files of /sys say how much, if there is a limit.
cat /proc/meminfo /sys/fs/cgroup/memory.max /sys/fs/cgroup/memory/memory.limit_in_bytes 2>/dev/null |
  awk -v jobs="$(nproc)" '
    function fit(bytes) { if (bytes < jobs * 600e6) jobs = int(bytes / 600e6) }
    /^MemAvailable:/ { fit($2 * 1024) }
    /^[0-9]+$/ { fit($1) }
    END { print jobs < 1 ? 1 : jobs }'
