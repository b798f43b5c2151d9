#include <cstdio>
#include <exception>

#include "engine/app.h"

int main() {
  try {
    App app({});
    app.Run();
    return 0;
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "Brainy Picnic cannot start. %s\n", trouble.what());
    return 1;
  }
}
