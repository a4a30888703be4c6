/*
 * Keeps the registered classes by name and works out what each consists of, inherited members
 * included. `Register` only stores the function that tells a class's own members. `PutTogether`
 * calls it when they are first needed, after asking the bases for theirs, so a class has to be
 * registered before its members are first asked for. The finished list is kept and then read
 * without the lock.
 */
#include "engine/classes/class_info.h"

#include <boost/core/demangle.hpp>

#include <algorithm>
#include <map>
#include <mutex>

#include "engine/base/log.h"
#include "engine/world/component.h"

namespace Engine {
namespace {

struct Registry {
  std::map<std::string, const ClassInfo*, std::less<>> byName;
  std::multimap<std::string, const ClassInfo*, std::less<>> byShortName;
};

// Built on first use, because classes register from static initializers, whose order across source
// files isn't fixed.
Registry& Known() {
  static Registry registry;
  return registry;
}

enum Holding { Refs = 1, SharedRecords = 2 };

// Gives the `Holding` bits of a type and of what lies in it. `inside` is the path of records being
// looked through at the moment, not all those seen so far.
int Holds(const TypeInfo& type, std::vector<const ClassInfo*>& inside) {
  switch (type.kind) {
    case Kind::Reference: return Refs;
    case Kind::Shared: return SharedRecords | Holds(*type.item, inside);
    case Kind::List:
    case Kind::Map:
    case Kind::Optional: return Holds(*type.item, inside);
    case Kind::Record: {
      const ClassInfo& record = type.type();
      // A record that holds itself would never end. Its fields are already being counted further
      // out, so 0 loses nothing.
      if (std::find(inside.begin(), inside.end(), &record) != inside.end()) return 0;
      inside.push_back(&record);
      int found = 0;
      for (const FieldInfo& field : record.Fields())
        if (!field.getter) found |= Holds(*field.type, inside);
      inside.pop_back();
      return found;
    }
    default: return 0;
  }
}

// A record can hold a list of itself.
std::recursive_mutex wholeMutex;

}  // namespace

std::string ClassInfo::NameOf(const std::type_info& type) {
  std::string name = boost::core::demangle(type.name());
  const std::string_view anonymous = "(anonymous namespace)::";
  for (size_t at; (at = name.find(anonymous)) != name.npos;) name.erase(at, anonymous.size());
  for (size_t at; (at = name.find("::")) != name.npos;) name.replace(at, 2, ".");
  return name;
}

ClassInfo::ClassInfo(const std::type_info& type, size_t size, bool hasDescription, ClassMembers (*members)())
    : name(NameOf(type)), size(size), hasDescription(hasDescription), members(members) {
  // The search for the dot stops at '<', so that dots in template arguments don't count:
  // "Engine.Box<Engine.Item>" is "Box<Engine.Item>" for short.
  const auto dot = name.substr(0, name.find('<')).rfind('.');
  shortName = dot == std::string::npos ? name : name.substr(dot + 1);
}

bool ClassInfo::Register(const ClassInfo& info, ClassMembers (*members)()) {
  info.members = members;
  // Only the address is kept, so `info` must outlive the registry. A full name that is already
  // known isn't entered again, which keeps it from clashing with itself by its short name.
  if (Known().byName.emplace(info.name, &info).second) Known().byShortName.emplace(info.shortName, &info);
  return true;
}

const ClassInfo* ClassInfo::Find(std::string_view name) {
  if (auto found = Known().byName.find(name); found != Known().byName.end()) return found->second;
  auto [first, last] = Known().byShortName.equal_range(name);
  if (first == last) return nullptr;
  if (std::next(first) != last)
    Log::Error("two classes are called {}: {} and {}", name, first->second->name, std::next(first)->second->name);
  return first->second;
}

std::vector<const ClassInfo*> ClassInfo::All() {
  std::vector<const ClassInfo*> all;
  for (auto& [name, info] : Known().byName) all.push_back(info);
  return all;
}

void* ClassInfo::Upcast(void* instance, const ClassInfo& base) const {
  if (this == &base) return instance;
  // `bases` holds the direct ones only, so the search climbs and adds up offsets: a base at 16
  // with its own base at 8 gives 24.
  for (const BaseInfo& own : Whole().bases)
    if (void* found = own.type().Upcast(static_cast<char*>(instance) + own.offset, base)) return found;
  return nullptr;
}

void* ClassInfo::Upcast(void* instance, std::string_view baseName) const {
  if (name == baseName) return instance;
  for (const BaseInfo& own : Whole().bases)
    if (void* found = own.type().Upcast(static_cast<char*>(instance) + own.offset, baseName)) return found;
  return nullptr;
}

bool ClassInfo::Is(const ClassInfo& other) const {
  if (this == &other) return true;
  return std::any_of(Whole().bases.begin(), Whole().bases.end(),
                     [&](const BaseInfo& base) { return base.type().Is(other); });
}

const ClassMembers& ClassInfo::PutTogether() const {
  std::scoped_lock lock(wholeMutex);
  // Answers a thread that waited while another did the work, and also calls that come back from
  // further down, which get the list as far as it is built.
  if (whole) return *whole;
  if (!members && hasDescription) Log::Error("the members of {} are unknown: LUMO_CLASS is missing in its .cpp", name);

  whole = std::make_unique<ClassMembers>();
  ClassMembers own = members ? members() : ClassMembers();
  whole->bases = own.bases;
  for (const BaseInfo& base : own.bases) {
    const ClassMembers& above = base.type().Whole();
    // The index counts from the start of the base's list, so it is right here only while nothing
    // stands before it. Later bases therefore don't change it.
    if (whole->fields.empty()) whole->mainField = above.mainField;
    for (FieldInfo field : above.fields) {
      field.offset += base.offset;
      // Inherited getters are left out and made anew below: they point to the base's operations,
      // whose offsets don't fit here, and this class may add the setter.
      if (!field.getter) whole->fields.push_back(field);
    }
    for (OperationInfo operation : above.operations) {
      operation.offset += base.offset;
      whole->operations.push_back(operation);
    }
  }
  // The first own field comes right after the inherited ones: behind three of them its index is 3.
  if (!own.fields.empty()) whole->mainField = whole->fields.size();
  whole->fields.insert(whole->fields.end(), own.fields.begin(), own.fields.end());
  whole->operations.insert(whole->operations.end(), own.operations.begin(), own.operations.end());

  // The new fields keep pointers into `operations`, so nothing may be added to that list from here
  // on.
  for (const OperationInfo& getter : whole->operations) {
    if (!getter.isConst || getter.argument || !getter.result) continue;
    // This comes back into `PutTogether` through `Whole`, which is one reason why the mutex is
    // recursive and `whole` is set early.
    const OperationInfo* setter = FindOperation("Set" + std::string(getter.name));
    // `Speed() const` that gives a float pairs with `SetSpeed(float)`. A setter for another type
    // is ignored, and the member is read only.
    if (setter && setter->argument != getter.result) setter = nullptr;
    whole->fields.push_back(
        {.name = getter.name, .type = getter.result, .isPublic = true, .getter = &getter, .setter = setter});
  }
  for (FieldInfo& field : whole->fields) {
    if (field.getter) continue;
    std::vector<const ClassInfo*> inside{this};
    const int held = Holds(*field.type, inside);
    field.holdsRefs = held & Refs;
    field.holdsShared = held & SharedRecords;
  }
  // Set last: whoever sees it true in `Whole` also sees the finished list.
  isWhole.store(true, std::memory_order_release);
  return *whole;
}

const FieldInfo* ClassInfo::FindField(std::string_view name) const {
  // A derived class may hide what its base calls the same.
  auto& fields = Fields();
  auto found = std::find_if(fields.rbegin(), fields.rend(), [&](const FieldInfo& field) { return field.name == name; });
  return found == fields.rend() ? nullptr : &*found;
}

const FieldInfo* ClassInfo::MainField() const {
  const ClassMembers& members = Whole();
  return members.mainField < members.fields.size() ? &members.fields[members.mainField] : nullptr;
}

// Searched from the back, so that a class's own operation wins over an inherited one of the same
// name.
const OperationInfo* ClassInfo::FindOperation(std::string_view name) const {
  auto& operations = Operations();
  auto found = std::find_if(operations.rbegin(), operations.rend(),
                            [&](const OperationInfo& operation) { return operation.name == name; });
  return found == operations.rend() ? nullptr : &*found;
}

void FieldInfo::Read(const void* instance, const std::function<void(const void*)>& use) const {
  void* self = const_cast<void*>(instance);
  if (!getter) return use(In(self));
  // A worked-out value lives only until `use` returns, so its address must not be kept.
  getter->lend([&](void* value) {
    getter->Call(self, nullptr, value);
    use(value);
  });
}

bool FieldInfo::Write(void* instance, const std::function<bool(void*)>& fill) const {
  if (!getter) return fill(In(instance));
  bool filled = false;
  // `fill` gets a fresh value here, not the member's present one, so whatever it leaves out is
  // lost when the setter runs.
  getter->lend([&](void* value) {
    filled = fill(value);
    if (filled && setter) setter->Call(instance, value);
  });
  return filled;
}

}  // namespace Engine
