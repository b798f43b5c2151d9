#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/scene/node.h"

// An object that is used again and again instead of being destroyed. Who remembers it for one use keeps a UseRef.
class PoolObject : public Component {
 public:
  bool IsActive() const { return isActive; }
  int UseCount() const { return useCount; }

  virtual void OnCreated(int /*poolId*/) {}
  virtual void ActivateObject();
  virtual void ReturnObject();

 private:
  bool isActive = false;
  int useCount = 0;
};

// A handle to a pooled object in its present use: empty once it has gone back, whatever it is used for then.
template <class T>
class UseRef {
 public:
  UseRef() = default;
  UseRef(std::nullptr_t) {}
  UseRef(T& target) : object(target), use(target.UseCount()) {}
  UseRef(T* target) : object(target), use(target ? target->UseCount() : 0) {}

  T* Get() const {
    T* target = object.Get();
    return target && target->UseCount() == use ? target : nullptr;
  }
  explicit operator bool() const { return Get() != nullptr; }
  T& operator*() const { return *object; }
  T* operator->() const { return object.operator->(); }
  friend bool operator==(const UseRef& a, const T* b) { return a.Get() == b; }

 private:
  Ref<T> object;
  int use = 0;
};

// Names new members: "brains_{0}". Pools may share one, and with it the running number.
struct ObjectPoolConfig {
  int index = 0;
  std::string formatting;

  std::string NextName();
};

// The instances of one template. Hands out the first idle one in the order of their creation, and makes a new one when
// there is none.
class ObjectPoolController {
 public:
  using NewObjectCallback = std::function<void(PoolObject&)>;

  // The template must put a PoolObject on its node; otherwise nothing is handed out.
  bool Init(Node& poolParent, Node::Builder objectPrefab, ObjectPoolConfig* config = nullptr);
  // The first member is an object of the scene, which stays where and how it is. Further ones come from the template.
  bool InitWithExisting(Node& poolParent, PoolObject& instance, Node::Builder objectPrefab);
  bool Initialized() const { return static_cast<bool>(objectPrefab); }

  // The callback runs for new members only.
  PoolObject* GetDuvaObject(const NewObjectCallback& onNew = {});
  template <class T>
  T* GetDuvaObject(const std::function<void(T&)>& onNew = {}) {
    return static_cast<T*>(GetDuvaObject([&](PoolObject& object) {
      if (onNew) onNew(static_cast<T&>(object));
    }));
  }
  template <class T>
  T* GetDuvaObjectThenGetComponent(const NewObjectCallback& onNew = {}) {
    PoolObject* object = GetDuvaObject(onNew);
    return object ? object->node.Get<T>() : nullptr;
  }
  // The member at this place, activated. None past the end.
  template <class T>
  T* GetObjectAt(int index) {
    PoolObject* object = ActivateAt(index);
    return object ? object->node.Get<T>() : nullptr;
  }

  void ReturnAll() { ReturnFrom(0); }
  void ReturnFrom(int index);
  void ResetTransformAll();  // Back under the pool's parent.
  void DoAll(const std::function<void(PoolObject&)>& act);
  void RemoveFromPool(const PoolObject& instance);  // The object itself is left as it is.
  int ObjectCount() const { return static_cast<int>(objectList.size()); }

 private:
  PoolObject* ActivateAt(int index);
  void DropDead();  // A member may have ended with the scene that it was lent to.

  Ref<Node> poolParent;
  Node::Builder objectPrefab;
  ObjectPoolConfig* config = nullptr;
  std::vector<Ref<Node>> objectList;
};

// One pool per id, made when it is first asked for.
class ObjectPoolDictionary {
 public:
  void Init(Node& parent, std::function<Node::Builder(int id)> templates);
  PoolObject* GetDuvaObject(int id, const ObjectPoolController::NewObjectCallback& onNew = {});
  template <class T>
  T* GetDuvaObjectThenGetComponent(int id, const ObjectPoolController::NewObjectCallback& onNew = {}) {
    ObjectPoolController* pool = CheckDict(id);
    return pool ? pool->GetDuvaObjectThenGetComponent<T>(onNew) : nullptr;
  }
  ObjectPoolController* CheckDict(int id);  // The pool of this id, made if need be.
  std::map<int, ObjectPoolController>& Pools() { return poolers; }

 private:
  Ref<Node> poolParent;
  std::function<Node::Builder(int)> templateOf;
  std::map<int, ObjectPoolController> poolers;
};
