#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/transform.h"
#include "engine/scene/component.h"

enum class KeepPlace { Local, World };

// An object of the scene: a place in the tree with components that make it do something.
class Node final : public Referable {
 public:
  // Fills a new object. A template, in other words.
  using Builder = std::function<void(Node&)>;

  ~Node();

  // --- Building. Outside of Build, a component wakes inside Add.
  Node& AddChild(std::string name = {});
  // Adds a child and fills it. Its objects wake when all of it stands, in the order in which they were added.
  Node& Build(std::string name, const Builder& builder);
  template <class T, class... Args>
  T& Add(Args&&... args);

  // Reads as gone at once; the memory goes at the end of the frame.
  void Destroy();
  bool IsDestroyed() const { return destroyed; }

  // --- Components and relatives. Hidden objects are found too.
  template <class T>
  T* Get() const;
  template <class T>
  std::vector<T*> GetAll() const;
  template <class T>
  T* GetInChildren() const;
  template <class T>
  std::vector<T*> GetAllInChildren() const;
  template <class T>
  T* GetInParents() const;

  const std::string& Name() const { return name; }
  void Rename(std::string newName) { name = std::move(newName); }
  Node* Parent() const { return parent; }
  const std::vector<std::unique_ptr<Node>>& Children() const { return children; }
  // By name, first among the children, then deeper.
  Node* FindChild(std::string_view name) const;
  void SetParent(Node& newParent, KeepPlace keep = KeepPlace::Local);
  void MoveToIndex(size_t index);  // Among its siblings: later ones are drawn above.
  void SurviveSceneChange();

  // --- Shown or hidden
  void Show() { SetShown(true); }
  void Hide() { SetShown(false); }
  void SetShown(bool shown);
  bool IsShownSelf() const { return shownSelf; }
  // In the scene: this object and all above it are shown.
  bool IsShown() const { return shown; }

  // --- Place. The box reaches from `position` (its upper left corner) over `size`; the object turns and scales about
  // `pivot`, a share of the box. Without a size, `position` is simply the place.
  Vec2 position;
  Vec2 size;
  Vec2 pivot{0.5f, 0.5f};
  Vec2 scale{1, 1};
  float angle = 0;  // Degrees, clockwise.

  Transform LocalTransform() const { return Transform::Place(position, angle, scale, pivot * size); }
  Transform WorldTransform() const;
  // The pivot's place on the canvas.
  Vec2 WorldPosition() const;
  void SetWorldPosition(Vec2 place);
  Rect WorldBox() const;
  void SetBox(const Rect& box) { position = box.Position(), size = box.Size(); }

  // --- Looks and touch, for the object and all below it
  float alpha = 1;
  bool interactable = true;    // Controls below react.
  bool takesPointer = true;    // When false, the pointer passes through all of it.
  bool clipsChildren = false;  // Nothing is drawn or hit outside of the box.

  // The drawing order counts from the parent's. Equal orders are drawn as they stand in the tree, later ones above.
  int order = 0;
  // Draws the object at this order of the whole canvas, whatever its parents have, until it is put back.
  void Lift(int canvasOrder) { liftedTo = canvasOrder; }
  void PutBack() { liftedTo.reset(); }
  std::optional<int> LiftedTo() const { return liftedTo; }

 private:
  friend class DrawList;
  friend class World;

  Node(std::string name, Node* parent);

  void Attach(std::unique_ptr<Component> component, uint8_t phases);
  std::unique_ptr<Node> TakeFromParent();
  void RefreshShown();
  void CollectShownChanges(std::vector<Component*>& changed);
  void MarkDestroyed(std::vector<Component*>& gone);
  void VanishAll();

  std::string name;
  Node* parent = nullptr;
  std::vector<std::unique_ptr<Node>> children;
  std::vector<std::unique_ptr<Component>> components;
  std::optional<int> liftedTo;
  bool shownSelf = true;
  bool shown = false;
  bool destroyed = false;
};

#include "engine/scene/node_inline.h"
