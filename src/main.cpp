#include <cstdio>
#include <exception>

#include "engine/system/app.h"
#include "scenes/all_scenes.h"

int main() {
  try {
    App app({});
    AddAllScenes(app.scenes);
    app.scenes.Load(FirstScene);
    app.Run();
    return 0;
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "Brainy Picnic cannot start. %s\n", trouble.what());
    return 1;
  }
}
