/*
 * Lends out nodes with a PoolObject and takes them back hidden instead of destroying them. Init
 * tries the template once; GetDuvaObject then reuses the first idle member or builds another. The
 * list holds Refs that may have become empty, so the methods that go through its members call
 * DropDead first. ObjectPoolDictionary keeps one such pool for each id.
 */
#include "core/util/object_pool.h"

#include "core/shell/app_debug.h"
#include "engine/base/format.h"

namespace {

// Builds one where it cannot wake, and gives it up again.
bool MakesPoolObjects(Node& parent, const Node::Builder& prefab) {
  Node& backstage = parent.AddChild();
  backstage.Hide();
  const bool isPoolObject = backstage.Build("", prefab).Get<PoolObject>() != nullptr;
  backstage.Destroy();
  return isPoolObject;
}

}  // namespace

std::string ObjectPoolConfig::NextName() { return Format(formatting, index++); }

void PoolObject::ActivateObject() {
  isActive = true;
  node.Show();
}

void PoolObject::ReturnObject() {
  isActive = false;
  // Counted on return, not on activation, so that a UseRef is empty already while the object lies
  // idle.
  ++useCount;
  node.Hide();
}

bool ObjectPoolController::Init(Node& parent, Node::Builder prefab, ObjectPoolConfig* naming) {
  if (prefab && !MakesPoolObjects(parent, prefab)) {
    AppDebug::LogError("ObjectPoolController: ObjectPrefab is not PoolObject type.");
    prefab = nullptr;
  }
  poolParent = parent;
  objectPrefab = std::move(prefab);
  config = naming;
  // Forgets the former members without destroying their nodes.
  objectList.clear();
  return Initialized();
}

bool ObjectPoolController::InitWithExisting(Node& parent, PoolObject& instance, Node::Builder prefab) {
  if (!Init(parent, std::move(prefab))) return false;
  instance.node.SetParent(parent, KeepPlace::World);
  // The active flag is left alone: an instance that is shown but was never activated counts as
  // idle, and is the first to be handed out.
  objectList.emplace_back(instance.node);
  return true;
}

PoolObject* ObjectPoolController::GetDuvaObject(const NewObjectCallback& onNew) {
  DropDead();
  for (const Ref<Node>& member : objectList) {
    PoolObject* object = member->Get<PoolObject>();
    if (object->IsActive()) continue;
    object->ActivateObject();
    return object;
  }
  if (!Initialized() || !poolParent) return nullptr;

  Node& created = poolParent->Build("", objectPrefab);
  PoolObject* object = created.Get<PoolObject>();
  // The object is not in the list yet, so the ids passed on begin with 0.
  object->OnCreated(ObjectCount());
  object->ActivateObject();
  if (config) created.Rename(config->NextName());
  if (onNew) onNew(*object);
  objectList.emplace_back(created);
  return object;
}

PoolObject* ObjectPoolController::ActivateAt(int index) {
  DropDead();
  // Places are counted after DropDead, so those behind a dead member have moved up.
  if (index < 0 || index >= ObjectCount()) return nullptr;
  PoolObject* object = objectList[static_cast<size_t>(index)]->Get<PoolObject>();
  object->ActivateObject();
  return object;
}

void ObjectPoolController::ReturnFrom(int index) {
  DropDead();
  // With five members, 2 returns those at 2, 3 and 4. A negative index turns into a huge one and
  // returns none.
  for (size_t i = static_cast<size_t>(index); i < objectList.size(); ++i) {
    objectList[i]->Get<PoolObject>()->ReturnObject();
  }
}

void ObjectPoolController::ResetTransformAll() {
  DropDead();
  for (const Ref<Node>& member : objectList) member->SetParent(*poolParent);
}

void ObjectPoolController::DoAll(const std::function<void(PoolObject&)>& act) {
  if (!act) return;
  DropDead();
  // A copy, because the action may add or remove members. It may also destroy some, hence the
  // check of each.
  const std::vector<Ref<Node>> members = objectList;
  for (const Ref<Node>& member : members) {
    if (member) act(*member->Get<PoolObject>());
  }
}

void ObjectPoolController::RemoveFromPool(const PoolObject& instance) {
  std::erase_if(objectList, [&](const Ref<Node>& member) { return member.Get() == &instance.node; });
}

void ObjectPoolController::DropDead() {
  std::erase_if(objectList, [](const Ref<Node>& member) { return !member; });
}

void ObjectPoolDictionary::Init(Node& parent, std::function<Node::Builder(int)> templates) {
  poolParent = parent;
  templateOf = std::move(templates);
}

ObjectPoolController* ObjectPoolDictionary::CheckDict(int id) {
  const auto known = poolers.find(id);
  if (known != poolers.end()) return &known->second;
  if (!poolParent) return nullptr;
  // References into a std::map stay valid as others are added, so callers may keep the pointer. A
  // pool whose template was refused stays too, and hands out nothing.
  ObjectPoolController& pool = poolers[id];
  pool.Init(*poolParent, templateOf(id));
  return &pool;
}

PoolObject* ObjectPoolDictionary::GetDuvaObject(int id, const ObjectPoolController::NewObjectCallback& onNew) {
  ObjectPoolController* pool = CheckDict(id);
  return pool ? pool->GetDuvaObject(onNew) : nullptr;
}
