#include "core/animated/anim_param_restore.h"

#include "engine/scene/node.h"

void AnimParamRestore::SetValue(int state) {
  const std::string& clip = clips.at(static_cast<size_t>(state));
  value = state;
  if (node.IsShown()) anim->Continue(clip);
}
