#include <cstdio>
#include <exception>

#include "board/card/card_maker.h"
#include "cards/catalogue/card_factory.h"
#include "engine/system/app.h"
#include "scenes/all_scenes.h"

int main() {
  try {
    App app({});
    CardMaker::CheckSkillRows(CardFactory::Instance().CardDataPairDict());
    AddAllScenes(app.scenes);
    app.scenes.Load(FirstScene);
    app.Run();
    return 0;
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "Brainy Picnic cannot start. %s\n", trouble.what());
    return 1;
  }
}
