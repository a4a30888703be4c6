#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>

#include "engine/world/object.h"

namespace Quarvel {

/// Keeps copies of templates that are not needed right now, so that they need not be made again. Sits on the
/// application object; free copies hang below it.
class ObjectPool : public Engine::Component {
 public:
  /// Makes free copies ahead.
  void AddToPool(Engine::Object& original, int count);
  void AddToPool(const std::string& templatePath, int count);
  /// Whether it has ever kept copies of it, be there a free one or not.
  bool IsInPool(const Engine::Object& original) const;
  bool IsInPool(const std::string& templatePath) const;

  /// An active copy, the one that has been free for longest or a new one. It hangs below the pool until it is put
  /// somewhere.
  Engine::Object& Allocate(Engine::Object& original);
  Engine::Object& Allocate(Engine::Object& original, const glm::vec3& position, const glm::quat& rotation);
  /// None when there is no such template.
  Engine::Object* Allocate(const std::string& templatePath);

  bool IsInstanceAllocated(const Engine::Object& instance) const;
  /// Takes a copy back. What is not from here is destroyed.
  void Release(Engine::Object& instance);

  /// Destroys the free copies and forgets those that are in use.
  void RemoveFromPool(const Engine::Object& original);
  void RemoveFromPool(const std::string& templatePath);
  /// Destroys those in use too.
  void RemoveFromPoolAll();

  /// How many free copies of each template there are, into the log.
  void DebugPrint() const;

 private:
  struct Shelf {
    std::shared_ptr<Engine::Object> original;
    std::deque<Ref<Engine::Object>> free;
  };
  struct Allocated {
    Ref<Engine::Object> instance;
    const Engine::Object* original;
  };

  Shelf& ShelfOf(Engine::Object& original);
  std::shared_ptr<Engine::Object> TemplateAt(const std::string& path);
  void Empty(Shelf& shelf);

  std::map<const Engine::Object*, Shelf> shelves;
  std::map<const Engine::Object*, Allocated> allocated;
  std::map<std::string, std::shared_ptr<Engine::Object>> templates;

  BOOST_DESCRIBE_CLASS(ObjectPool, (Engine::Component), (), (), ())
};

}  // namespace Quarvel
