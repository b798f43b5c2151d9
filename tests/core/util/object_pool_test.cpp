/*
 * Checks how a pool lends out nodes, takes them back and forgets them. SetUp() gives the pool a
 * parent and a function that makes a member; GetDuvaObject() then reuses an idle member or makes a
 * new one, and ReturnObject() hides it until its next use.
 */
#include "core/util/object_pool.h"

#include <gtest/gtest.h>

#include "engine/scene/world.h"

namespace {

class ObjectPoolTest : public testing::Test {
 protected:
  World world;
  Node& parent = world.SceneRoot().AddChild("parent");
  // Declared before the pool, which gets its address, so it is destroyed after the pool. Names
  // count from 0: brains_0, brains_1.
  ObjectPoolConfig naming{0, "brains_{0}"};
  ObjectPoolController pool;

  void SetUp() override {
    pool.Init(
        parent, [](Node& node) { node.Add<PoolObject>(); }, &naming);
  }
};

TEST_F(ObjectPoolTest, HandsOutTheFirstIdleMemberAndCallsBackForNewOnesOnly) {
  int created = 0;
  const auto count = [&](PoolObject&) { ++created; };
  PoolObject* first = pool.GetDuvaObject(count);
  PoolObject* second = pool.GetDuvaObject(count);
  EXPECT_EQ(first->node.Name(), "brains_0");
  EXPECT_EQ(second->node.Name(), "brains_1");
  first->ReturnObject();
  EXPECT_FALSE(first->node.IsShown());
  EXPECT_EQ(pool.GetDuvaObject(count), first);
  EXPECT_EQ(created, 2);
  EXPECT_EQ(pool.GetObjectAt<PoolObject>(2), nullptr);
}

TEST_F(ObjectPoolTest, AHandleIsEmptyInTheNextUseOfItsObject) {
  PoolObject* object = pool.GetDuvaObject();
  // A handle belongs to one use, not to the object: it stays empty although the same object is
  // lent again.
  const UseRef<PoolObject> firstUse = object;
  object->ReturnObject();
  EXPECT_FALSE(firstUse);
  EXPECT_EQ(pool.GetDuvaObject(), object);
  EXPECT_FALSE(firstUse);
  EXPECT_TRUE(UseRef<PoolObject>(object));
}

TEST_F(ObjectPoolTest, ForgetsMembersThatEndedWithTheirScene) {
  PoolObject* lent = pool.GetDuvaObject();
  // Outside parent it ends on its own, so the pool has to notice a dead member itself.
  lent->node.SetParent(world.SceneRoot());
  lent->node.Destroy();
  pool.ReturnAll();
  EXPECT_EQ(pool.ObjectCount(), 0);
  EXPECT_NE(pool.GetDuvaObject(), nullptr);
}

TEST_F(ObjectPoolTest, ATemplateWithoutAPoolObjectGivesNothing) {
  // A failed Init() must leave no node under parent.
  EXPECT_FALSE(pool.Init(parent, [](Node&) {}));
  EXPECT_EQ(pool.GetDuvaObject(), nullptr);
  EXPECT_TRUE(parent.Children().empty());
}

TEST_F(ObjectPoolTest, AdoptsAndLetsGo) {
  Node& standing = world.SceneRoot().AddChild();
  standing.position = {30, 40};
  parent.position = {100, 0};
  auto& first = standing.Add<PoolObject>();
  ASSERT_TRUE(pool.InitWithExisting(parent, first, [](Node& node) { node.Add<PoolObject>(); }));
  // Adoption must not move it: a child of parent with the local place {30, 40} would stand at
  // {130, 40}.
  EXPECT_EQ(standing.WorldPosition(), (Vec2{30, 40}));
  EXPECT_EQ(pool.GetDuvaObjectThenGetComponent<PoolObject>(), &first);
  pool.RemoveFromPool(first);
  pool.ReturnAll();
  EXPECT_TRUE(first.IsActive());
  // It is no longer a member, so returning it does not make it idle in the pool.
  first.ReturnObject();
  EXPECT_NE(pool.GetDuvaObject(), &first);
}

}  // namespace
