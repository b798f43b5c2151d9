/*
 * Keeps the enemy side's plate controller where derived composers can use it.
 */
#include "modes/waves/wave_composer.h"

#include "board/plates/plate_controller.h"

void WaveComposer::Init(PlateController& enemySide) { plateController = enemySide; }
