/*
 * Enters bindings into tables, then makes, fills and hands out what they describe. Rows and JSON
 * records become a Binding in the context's own table or in the shared one; Resolve finds it and
 * has the context that bound it give the instance. FillRange goes back through Resolve for the
 * empty members of what was made, so one request can build a whole graph. Commands are filled the
 * same way, but from the signal's arguments first.
 */
#include "engine/inject/context.h"

#include <nlohmann/json.hpp>

#include <algorithm>

#include "engine/base/log.h"
#include "engine/inject/binding_table.h"
#include "engine/inject/command_binding.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

std::vector<Context*>& Contexts() {
  static std::vector<Context*> contexts;
  return contexts;
}

}  // namespace

Context::Context()
    : own(std::make_unique<BindingTable>()), shared(Main() ? Main()->shared : std::make_shared<BindingTable>()) {
  Contexts().push_back(this);
}

// Leaves the list first, so that Of and Main no longer give this context. The shared table can
// outlive it, and a binding refers to its home, so its rows have to leave that table too. What its
// members held is released last, at the end of the body.
Context::~Context() {
  std::erase(Contexts(), this);
  for (auto& one : std::exchange(commands, {})) one->End();
  // Two services may hold each other: emptied first, they can go.
  auto held = InjectedMember::TakeFilledBy(this);
  const auto isOwn = [this](const Binding& one) { return &one.home == this; };
  shared->RemoveIf(isOwn);
  own->RemoveIf(isOwn);
}

Context* Context::Main() { return Contexts().empty() ? nullptr : Contexts().front(); }

// Walks from the component's own object upwards, so the nearest root wins: with roots at A and
// A/B, a component on A/B/C belongs to the second. Of two contexts with the same root, the older
// is taken.
Context* Context::Of(const Component& component) {
  if (auto* member = dynamic_cast<const ContextMember*>(&component))
    if (auto* chosen = member->ChooseContext()) return chosen;
  for (auto* at = &component.GetObject(); at; at = at->Parent())
    for (auto* context : Contexts())
      if (context->root == at) return context;
  return Main();
}

void Context::SetRoot(Object& object) {
  root = &object;
  Bind<Object>().ToValue(object).Named("contextRoot");
}

void Context::FillComponentsOf(World& world) {
  world.inject = [](Component& component) {
    if (auto* context = Of(component)) context->FillComponent(component);
  };
}

BindingRow::~BindingRow() {
  if (!isEntered) World::Guard(nullptr, "binding", [this] { context.Enter(*this); });
}

// The result watches the binding weakly but refers to the context directly, so the context must
// still live when it is called.
std::function<void()> BindingRow::Undoable() {
  isEntered = true;
  return [&context = context, entered = context.Enter(*this)] {
    // Held until the tables are in order again: its end may come back here.
    const auto binding = entered.lock();
    const auto isIt = [&](const Binding& one) { return &one == binding.get(); };
    context.own->RemoveIf(isIt);
    context.shared->RemoveIf(isIt);
  };
}

// All faces of a row share one Binding, so a single instance is the same object whichever face
// asks for it. Only the first face decides whether a binding is missing. The tables own the
// binding; the result just watches it.
std::weak_ptr<Binding> Context::Enter(BindingRow& row) {
  if (row.onlyIfMissing && Has(*row.faces[0].type, row.name)) return {};
  auto binding = std::make_shared<Binding>(Binding{.home = *this, .made = row.made});
  binding->instance = std::move(row.value);
  binding->valueSize = row.valueSize;
  binding->isValue = row.isValue;
  binding->single = row.single;
  if (!row.made && !row.isValue) {
    Log::Error("{} can't be made: bind it to a class or a value", row.faces[0].type->Name());
    return {};
  }
  for (int i = 0; i < row.faceCount; ++i) Enter(*row.faces[i].type, row.name, binding, row.faces[i].cast, row.shared);
  return binding;
}

void Context::BindShared(const MadeClass& made) {
  auto binding = std::make_shared<Binding>(Binding{.home = *this, .made = &made});
  binding->single = true;
  Enter(*made.type, {}, binding, nullptr, true);
}

void Context::Enter(const TypeKey& type, const std::string& name, const std::shared_ptr<Binding>& binding,
                    void* (*cast)(void*), bool toShared) {
  auto& table = toShared ? *shared : *own;
  if (!table.Add(type, {name, binding, cast})) Log::Error("{} {} is bound already", type.Name(), name);
}

void Context::Unbind(const TypeKey& type, std::string_view name, bool fromShared) {
  (fromShared ? *shared : *own).Remove(type, name);
}

// All records are read before the first is bound, so text that can't be read binds nothing. A
// record refused later leaves earlier ones bound: if the second of three names an unknown class,
// the first stands and the third is not reached.
void Context::BindFromJson(std::string_view text) {
  struct Record {
    std::string type, target;
    std::vector<std::string> options;
  };
  std::vector<Record> records;
  try {
    for (auto& one : nlohmann::json::parse(text)) {
      std::string type = one.at("Bind");
      records.push_back({type, one.value("To", type), one.value("Options", std::vector<std::string>())});
    }
  } catch (const nlohmann::json::exception& error) {
    throw BinderError(error.what());
  }
  for (auto& record : records) BindByName(record.type, record.target, record.options);
}

void Context::BindByName(const std::string& type, const std::string& target, const std::vector<std::string>& options) {
  bool single = false, toShared = false;
  for (auto& option : options) {
    if (option == "ToSingleton") single = true;
    else if (option == "CrossContext") toShared = true;
    else throw BinderError("there is no binding option " + option);
  }
  auto* info = ClassInfo::Find(target);
  if (!info || !info->create) throw InjectionError("there is no class " + target + " to bind " + type + " to");
  auto trial = info->create();
  if (!info->Upcast(trial.get(), type)) throw InjectionError(target + " is no " + type);

  auto binding = std::make_shared<Binding>(Binding{.home = *this});
  binding->single = single;
  binding->signature = "T = " + info->name + "]";
  // The key points into the binding's own signature, and the described class points to that key.
  // The binding must stay at the address where it was made: a copy would still point into the
  // first one.
  binding->key.signature = binding->signature.c_str();
  binding->described = {info->create, info->init, info->size, &binding->key};
  binding->made = &binding->described;
  auto cast = [info, type](void* made) { return info->Upcast(made, type); };
  if (!(toShared ? *shared : *own).Add(type, {{}, binding, cast})) throw BinderError(type + " is bound already");
}

std::weak_ptr<CommandBinding> Context::Enter(CommandRow& row) {
  auto& type = *row.signal.type;
  if (!Has(type, row.signalName)) {
    auto binding = std::make_shared<Binding>(Binding{.home = *this, .made = &row.signal});
    binding->single = true;
    Enter(type, row.signalName, binding, nullptr, false);
  }
  auto signal = Resolve(type, row.signalName);
  if (!signal) return {};
  commands.push_back(std::make_shared<CommandBinding>(*this, row));
  commands.back()->ListenTo(*static_cast<SignalBase*>(row.toSignal(signal.get())));
  return commands.back();
}

bool Context::Has(const TypeKey& type, std::string_view name) const {
  return own->Find(type, name) || shared->Find(type, name);
}

// Own rows hide shared ones. A binding is made and filled by its home, so the members of a shared
// service come from the tables of the context that bound it, not from those of the asker.
std::shared_ptr<void> Context::Resolve(const TypeKey& type, std::string_view name, const Filling* whose) {
  auto* row = own->Find(type, name);
  if (!row) row = shared->Find(type, name);
  if (!row) {
    std::string asker;
    if (whose && whose->component)
      asker = ", for " + whose->component->GetClass().name + " on " + whose->component->GetObject().Path();
    else if (whose && whose->type) asker = ", for " + whose->type->Name();
    Log::Error("nothing is bound for {}{}{}{}", type.Name(), name.empty() ? "" : " ", name, asker);
    return nullptr;
  }
  // Making it may change the table.
  auto binding = row->binding;
  auto cast = row->cast;
  auto instance = binding->home.InstanceOf(*binding);
  // The result points at the face but owns the whole instance: with a face 16 bytes in, get()
  // gives the object's address plus 16, and the count is still the object's.
  return cast && instance ? std::shared_ptr<void>(instance, cast(instance.get())) : instance;
}

std::shared_ptr<void> Context::InstanceOf(Binding& binding) {
  if (binding.isValue) {
    if (binding.valueSize && !std::exchange(binding.isFilled, true))
      FillRange(binding.instance.get(), binding.valueSize, {});
    return binding.instance;
  }
  if (binding.instance) return binding.instance;
  if (binding.isBeingMade) {
    Log::Error("{} needs itself to be made", binding.made->type->Name());
    return nullptr;
  }
  binding.isBeingMade = true;
  std::shared_ptr<void> made;
  World::Guard(nullptr, "a constructor", [&] { made = binding.made->create(); });
  if (made) {
    // Kept before its members are filled, so that singles may hold each other: filling A makes B,
    // and B's member gets the A kept here, before A's Init. Were neither single, B's request would
    // find isBeingMade set and get none.
    if (binding.single) binding.instance = made;
    FillRange(made.get(), binding.made->size, {.type = binding.made->type, .made = true});
  }
  binding.isBeingMade = false;
  if (made && binding.made->init) World::Guard(nullptr, "Init", [&] { binding.made->init(made.get()); });
  return made;
}

std::shared_ptr<void> Context::Make(const MadeClass& type, std::span<CommandArgument> arguments) {
  std::shared_ptr<void> made;
  World::Guard(nullptr, "a constructor", [&] { made = type.create(); });
  if (!made) return nullptr;
  FillRange(made.get(), type.size, {.type = type.type, .arguments = arguments, .made = true});
  if (type.init) World::Guard(nullptr, "Init", [&] { type.init(made.get()); });
  return made;
}

// The size counts from the start of the most derived object, which the cast to void finds; the
// Component part may lie further in.
void Context::FillComponent(Component& component) {
  FillRange(dynamic_cast<void*>(&component), component.GetClass().size, {.component = &component});
}

void Context::FillRange(void* begin, size_t size, const Filling& filling) {
  const void* end = static_cast<char*>(begin) + size;
  // Next looks strictly behind this address, so one byte less lets it find a member at the very
  // start.
  const void* last = static_cast<char*>(begin) - 1;
  while (auto* member = InjectedMember::Next(last, end)) {
    last = member;
    if (member->IsFilled()) continue;
    if (filling.made) member->filledBy = this;
    // Arguments are used up in order: with two ints, the first two empty unnamed int members by
    // address get one each, and a third is resolved from the tables.
    auto argument = std::find_if(filling.arguments.begin(), filling.arguments.end(), [&](const CommandArgument& one) {
      return one.type == &member->Type() && !one.used && !member->Name();
    });
    if (argument != filling.arguments.end()) {
      argument->used = true;
      // An absent argument leaves the member none; the tables are not asked instead.
      member->target = argument->value;
    } else {
      member->target = Resolve(member->Type(), member->Name() ? member->Name() : "", &filling);
    }
  }
}

}  // namespace Engine
