/*
 * Turns the catalogue into indented text by walking the described fields of its holders instead of
 * naming each one. `PrintHolder`, `PrintContent` and `PrintInner` call each other down through
 * nested holders. Links such as `ParentHolder` are not described, so the walk goes from owner to
 * owned and does not turn back. A new described list, dictionary or shared holder is therefore
 * printed without a change here.
 */
#include "game/roles/catalogue/lumo_asset_print.h"

#include "engine/classes/enum_names.h"
#include "engine/classes/numbers.h"
#include "game/roles/catalogue/lumo_asset_config_holder.h"

namespace RezeZedi {

using Engine::ClassInfo;
using Engine::ClassOf;
using Engine::Kind;
using Engine::TypeInfo;

namespace {

// Declared ahead because it and `PrintInner` need each other.
std::string PrintHolder(const ClassInfo& type, void* holder, const std::string& indent);

std::string PlainValue(const TypeInfo& type, const void* value) {
  // Text goes out bare, where the JSON writer below would put it in quotes.
  if (type.kind == Kind::Text) return *static_cast<const std::string*>(value);
  if (type.kind == Kind::Enum) return std::string(Engine::NameFromValue(type.names(), Engine::LoadInt(type, value)));
  return Engine::WriteJson(type, value, false);
}

std::string Block(std::string_view name, const std::string& kind, size_t count, const std::string& lines,
                  const std::string& indent) {
  // An empty list leaves no trace in the text. Otherwise the head and the closing brace get
  // `indent`, while `lines` must bring their own: two names in `targetSmrs` at one tab start with
  // "[targetSmrs<List(string)>], count=[2]: {".
  if (count == 0) return "";
  return fmt::format("{0}[{1}<{2}>], count=[{3}]: {{\n{4}{0}}}\n", indent, name, kind, count, lines);
}

/// A list or dictionary of a holder, or a holder in it.
std::string PrintInner(std::string_view name, const TypeInfo& type, void* value, const std::string& indent) {
  std::string lines;
  size_t count = 0;
  if (type.kind == Kind::Shared) {
    // A single holder prints under its class name, so `name` goes unused here; an empty pointer
    // prints nothing.
    auto* inner = type.Optional().get(value);
    return inner ? PrintHolder(type.item->type(), inner, indent) : "";
  }
  if (type.kind == Kind::Map) {
    auto add = [&](const void* key, void* item) {
      lines += fmt::format("{}\t{}: {}\n", indent, PlainValue(*type.key, key), PlainValue(*type.item, item));
      ++count;
    };
    type.Map().Visit(value, add);
    return Block(name, "Dictionary(string, string)", count, lines, indent);
  }
  const bool holdsHolders = type.item->kind == Kind::Shared;
  // `count` is both the index and, at the end, the total. An empty pointer in the list adds no
  // line but is still counted.
  for (; count < type.List().count(value); ++count) {
    auto* item = type.List().at(value, count);
    lines += holdsHolders ? PrintInner("", *type.item, item, indent + "\t")
                          : fmt::format("{}\t{}\n", indent, PlainValue(*type.item, item));
  }
  return Block(name, fmt::format("List({})", holdsHolders ? type.item->item->type().shortName : "string"), count, lines,
               indent);
}

std::string PrintContent(const ClassInfo& type, void* holder, const std::string& indent) {
  // Dereferenced without a test, so `type` must derive from `LumoHolderBase`. `asset` may be null,
  // as it is for roles and bodies, which have no path.
  const auto& base = *static_cast<LumoHolderBase*>(type.Upcast(holder, ClassOf<LumoHolderBase>()));
  const auto* asset = static_cast<LumoAssetHolderBase*>(type.Upcast(holder, ClassOf<LumoAssetHolderBase>()));
  std::string text = fmt::format("id={} order={} ", base.id, base.order), inner;
  if (asset) text += fmt::format("assetPath={}, AssetIsLoaded={}", asset->assetPath, asset->AssetIsLoaded());
  bool hasInner = false;
  for (auto& field : type.Fields()) {
    // Leaves out what `LumoAssetHolderBase` describes, such as `assetPath`, which is in the head
    // line already. The test goes by name, so a derived class's field of the same name would be
    // left out too.
    if (ClassOf<LumoAssetHolderBase>().FindField(field.name)) continue;
    const auto kind = field.type->kind;
    // Containers go below the head line and plain fields into it, but plain ones only for holders
    // without an asset base: `dressId` of a role is printed, `isMain` of a category is not.
    if (kind == Kind::List || kind == Kind::Map || kind == Kind::Shared) {
      hasInner = true;
      const auto name = &type == &ClassOf<LumoDressSceneHolder>() ? "categoryItemIds" : field.name;
      inner += PrintInner(name, *field.type, field.In(holder), indent + "\t");
    } else if (!asset) {
      const char* between = &type == &ClassOf<LumoRoleHolder>() ? " " : ", ";
      text += fmt::format("{}{}={}", between, field.name, PlainValue(*field.type, field.In(holder)));
    }
  }
  // With any container field, even an empty one, the closing bracket that `PrintHolder` adds moves
  // to a line of its own at the holder's indent.
  return hasInner ? text + "\n" + inner + indent : text;
}

std::string PrintHolder(const ClassInfo& type, void* holder, const std::string& indent) {
  return fmt::format("{}[{}: {}]\n", indent, type.shortName, PrintContent(type, holder, indent));
}

/// What the documents hold.
template <class T>
std::string PrintDocuments(std::string_view name, const std::vector<std::shared_ptr<T>>& documents) {
  using Held = typename decltype(T::AssetEntity)::element_type;
  std::string lines;
  size_t count = 0;
  for (auto& document : documents) {
    // A document that isn't there is neither printed nor counted, so the count can be lower than
    // the number of entries in the list.
    if (!document->AssetEntity) continue;
    lines += fmt::format("\t\t{}:\n{}\n", document->AssetEntity->id,
                         PrintHolder(ClassOf<Held>(), document->AssetEntity.get(), "\t\t"));
    ++count;
  }
  return Block(name, fmt::format("Dictionary(string, {})", ClassOf<Held>().shortName), count, lines, "\t");
}

}  // namespace

std::string PrintCatalogue(const LumoAssetConfigHolder& catalogue) {
  const auto& type = ClassOf<LumoAssetConfigHolder>();
  // The root's own fields show only the document entries with their paths, since `AssetEntity` is
  // not described; the five blocks after them add what the documents contain. The helpers take
  // plain pointers, hence the `const_cast`, but they only read.
  return fmt::format("[{}: {}\n{}{}{}{}{}]\n", type.shortName,
                     PrintContent(type, const_cast<LumoAssetConfigHolder*>(&catalogue), ""),
                     PrintDocuments("CategoryHolderDic", catalogue.categoryConfigHolders),
                     PrintDocuments("SceneHolderDic", catalogue.sceneConfigHolders),
                     PrintDocuments("RoleDressHolderDic", catalogue.roleDressConfigHolders),
                     PrintDocuments("RoleBodyHolderDic", catalogue.roleBodyConfigHolders),
                     PrintDocuments("RoleHolderDic", catalogue.roleConfigHolders));
}

}  // namespace RezeZedi
