#include "engine/motion/animator.h"

#include <algorithm>

#include "engine/draw/sprite.h"
#include "engine/scene/node.h"
#include "engine/tables/table.h"

namespace {

bool LeadsObjects(const Clip* clip) {
  if (!clip) return false;
  return std::any_of(clip->tracks.begin(), clip->tracks.end(),
                     [](const ClipTrack& track) { return track.property < ClipProperty::Pose; });
}

float Read(const Node& node, ClipProperty property) {
  switch (property) {
    case ClipProperty::X:
      return node.position.x;
    case ClipProperty::Y:
      return node.position.y;
    case ClipProperty::Angle:
      return node.angle;
    case ClipProperty::ScaleX:
      return node.scale.x;
    case ClipProperty::ScaleY:
      return node.scale.y;
    case ClipProperty::Alpha:
      return node.alpha;
    case ClipProperty::Shown:
      return node.IsShownSelf();
    default:
      return 0;
  }
}

void Write(Node& node, ClipProperty property, float value) {
  switch (property) {
    case ClipProperty::X:
      node.position.x = value;
      break;
    case ClipProperty::Y:
      node.position.y = value;
      break;
    case ClipProperty::Angle:
      node.angle = value;
      break;
    case ClipProperty::ScaleX:
      node.scale.x = value;
      break;
    case ClipProperty::ScaleY:
      node.scale.y = value;
      break;
    case ClipProperty::Alpha:
      node.alpha = value;
      break;
    case ClipProperty::Shown:
      node.SetShown(value > 0.5f);
      break;
    default:
      break;
  }
}

float Combine(ClipProperty property, float base, float value) {
  switch (property) {
    case ClipProperty::ScaleX:
    case ClipProperty::ScaleY:
    case ClipProperty::Alpha:
      return base * value;
    case ClipProperty::Shown:
      return value;
    default:
      return base + value;
  }
}

void ShowPicture(const Node& node, const std::string& name) {
  if (auto* sprite = node.Get<Sprite>()) sprite->SetPicture(name);
  if (auto* image = node.Get<Image>()) image->SetPicture(name);
}

}  // namespace

void Animator::SetClips(const ClipSet& set) {
  OnHidden();
  clips = &set;
}

void Animator::Await(const std::string& operation, std::initializer_list<std::string_view> callers, Callback<> action) {
  for (const std::string_view name : callers) {
    if (const Clip* clip = clips->Find(name); clip && clip->Calls(operation)) continue;
    RefuseTable(clips->File() + ", " + std::string(name) + ": must call \"" + operation +
                "\", the game waits for that");
  }
  Offer(operation, std::move(action));
}

Animator::Layer& Animator::At(int layer) {
  const auto index = static_cast<size_t>(layer);
  if (index >= layers.size()) layers.resize(index + 1);
  return layers[index];
}

const Clip* Animator::FindOrComplain(std::string_view name) const {
  const Clip* clip = clips->Find(name);
  if (!clip) ComplainOfTableOnce(clips->File() + ": has no clip \"" + std::string(name) + "\", nothing is played");
  return clip;
}

void Animator::Play(std::string_view name, int layer) {
  if (!node.IsShown()) return;
  const Clip* clip = FindOrComplain(name);
  if (!clip) return;
  At(layer);
  StartClip(static_cast<size_t>(layer), clip);
}

void Animator::Continue(std::string_view name, int layer) {
  const Clip* now = At(layer).now.clip;
  if (!now || now->name != name) Play(name, layer);
}

void Animator::Stop(int layer) {
  if (At(layer).now.clip) StartClip(static_cast<size_t>(layer), nullptr);
}

bool Animator::IsPlaying(std::string_view name) const {
  return std::any_of(layers.begin(), layers.end(), [&](const Layer& layer) {
    return layer.now.clip && !layer.isResting && layer.now.clip->name == name;
  });
}

Animator::Moment Animator::Now(int layer) const {
  const auto index = static_cast<size_t>(layer);
  return index < layers.size() ? layers[index].now : Moment();
}

void Animator::OnShown() {
  if (!firstClip.empty() && !Now().clip) Play(firstClip);
}

void Animator::OnHidden() {
  for (size_t i = 0; i < layers.size(); ++i) {
    if (layers[i].now.clip) StartClip(i, nullptr);
    layers[i].now = {};
  }
}

void Animator::StartClip(size_t index, const Clip* clip) {
  Layer& layer = layers[index];
  const bool changesLeads = !leads.empty() || LeadsObjects(clip);
  layer.now = {.clip = clip, .time = 0, .before = layer.now.clip, .timeBefore = layer.now.time};
  layer.nextEvent = 0;
  layer.isResting = false;
  ++layer.starts;
  if (!changesLeads) return;
  GiveBackLeads();
  TakeLeads();
  Apply();
}

void Animator::Animate(float seconds) {
  for (size_t i = 0; i < layers.size(); ++i) Advance(i, seconds * speed);
  if (!leads.empty()) Apply();
}

void Animator::Advance(size_t index, float seconds) {
  if (!layers[index].now.clip || layers[index].isResting) return;
  layers[index].now.time += seconds;
  while (SendEvents(index)) {
    Layer& layer = layers[index];
    const Clip& clip = *layer.now.clip;
    const float over = layer.now.time - clip.seconds;
    if (over < 0) return;
    if (clip.loops) {
      layer.now = {.clip = &clip, .time = over};
      layer.nextEvent = 0;
    } else if (const Clip* next = clips->Find(clip.next)) {
      StartClip(index, next);
      layers[index].now.time = over;
    } else {
      layer.now.time = clip.seconds;
      layer.isResting = true;
      return;
    }
  }
}

// False when one of them has started another clip, or hidden or destroyed the object.
bool Animator::SendEvents(size_t index) {
  const int starts = layers[index].starts;
  while (layers[index].starts == starts) {
    Layer& layer = layers[index];
    const std::vector<ClipEvent>& events = layer.now.clip->events;
    if (layer.nextEvent == events.size() || events[layer.nextEvent].at > layer.now.time) return true;
    Send(*layer.now.clip, events[layer.nextEvent++]);
  }
  return false;
}

void Animator::Send(const Clip& clip, const ClipEvent& event) {
  if (event.call.empty()) return Reached.Raise(event.id);
  const auto found = operations.find(event.call);
  if (found != operations.end()) return found->second();
  ComplainOfTableOnce(clip.place + ": \"call\" is \"" + event.call + "\", which its object does not offer");
}

// Where two layers lead the same, the later one wins.
void Animator::TakeLeads() {
  for (size_t i = 0; i < layers.size(); ++i) {
    if (!layers[i].now.clip) continue;
    for (const ClipTrack& track : layers[i].now.clip->tracks) {
      if (track.property >= ClipProperty::Pose) continue;
      Node* target = track.target.empty() ? &node : node.FindChild(track.target);
      if (!target) {
        ComplainOfTableOnce(layers[i].now.clip->place + ": \"of\" is \"" + track.target +
                            "\", which is no part of its object");
        continue;
      }
      std::erase_if(leads,
                    [&](const Lead& lead) { return lead.node == target && lead.track->property == track.property; });
      const float now = Read(*target, track.property);
      leads.push_back({.track = &track, .layer = i, .node = *target, .base = now, .written = now});
    }
  }
}

void Animator::GiveBackLeads() {
  for (const Lead& lead : std::exchange(leads, {})) {
    Node* target = lead.node.Get();
    if (!target || Read(*target, lead.track->property) != lead.written) continue;
    Write(*target, lead.track->property, lead.base);
  }
}

void Animator::Apply() {
  // To show or hide something may start or end a clip here.
  for (size_t i = 0; i < leads.size(); ++i) {
    Lead& lead = leads[i];
    Node* target = lead.node.Get();
    if (!target) continue;
    const ClipProperty property = lead.track->property;
    const float time = layers[lead.layer].now.time;
    if (property == ClipProperty::Picture) {
      ShowPicture(*target, lead.track->NameAt(time));
      continue;
    }
    const float now = Read(*target, property);
    if (now != lead.written) lead.base = now;  // Somebody else has put it elsewhere.
    lead.written = Combine(property, lead.base, lead.track->ValueAt(time));
    if (lead.written != now) Write(*target, property, lead.written);
  }
}
