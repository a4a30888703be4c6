#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "framework/util/class_name.h"

/// Words for a value of an enum. Their table stands beside it:
/// `const EnumDesc<Season> seasons[] = {{Season::Spring, {"spring", "fresh"}}};`
/// `inline std::span<const EnumDesc<Season>> DescsOf(Season*) { return seasons; }`
template <class E>
struct EnumDesc {
  E value;
  std::vector<std::string_view> DescList;
};

struct LMEnum {
  /// Empty, and an error in the log, when the value has no such words.
  template <class E>
  static std::string_view Get(E value, size_t index = 0) {
    for (const EnumDesc<E>& desc : DescsOf(static_cast<E*>(nullptr)))
      if (desc.value == value && index < desc.DescList.size()) return desc.DescList[index];
    Engine::Log::Error("Can not found such desc for field `{}` in type `{}`", Engine::NameOf(value),
                       Quarvel::ClassNameOf(typeid(E)));
    return {};
  }
};
