#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "framework/config/data_values.h"

namespace Quarvel::Data {

enum class DataType { String, Number, Object, Array, Boolean, Null };

/// Malformed JSON, with the line where it breaks.
class ParseError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// A value of the wrong kind was asked for, or a text that is no number.
class ConversionError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// A JSON document, or a part of one. Copies are the same element; equal means the same, too.
///
/// Looking up what isn't there gives the null element, which reads as an empty text and as 0. A slot that is empty,
/// as JSON's null leaves it, is no element at all and also reads as false.
class DataElement {
 public:
  using Pair = std::pair<std::string, DataElement>;

  /// An empty slot.
  DataElement() = default;
  DataElement(bool value);
  DataElement(float value);
  DataElement(double value);
  DataElement(std::string value);
  DataElement(const char* value) : DataElement(std::string(value)) {}
  // In JSON they are texts.
  DataElement(Engine::DateTime local);
  DataElement(Engine::TimeSpan length);
  DataElement(DateTimeWithOffset date);
  DataElement(Uri address);
  DataElement(Identifier identifier);
  /// In JSON it is a number.
  DataElement(Decimal value);
  template <std::integral T>
  DataElement(T value) : DataElement(Whole{static_cast<uint64_t>(value), std::cmp_less(value, 0)}) {}

  /// Throws a `ParseError` when the text is malformed or holds nothing.
  static DataElement Parse(const std::string& json);
  static const DataElement& Null();

  bool IsNull() const { return *this == Null(); }
  bool IsEmptySlot() const { return !content; }
  DataType Type() const;

  int Count() const;
  bool ContainsKey(std::string_view key) const;
  DataElement operator[](std::string_view key) const;
  DataElement operator[](const char* key) const { return (*this)[std::string_view(key)]; }
  /// Only an array knows positions; one that lies outside throws.
  DataElement operator[](int position) const;
  /// In the order in which the keys were added; empty for all but objects.
  const std::vector<Pair>& Pairs() const;
  /// Empty for all but arrays.
  const std::vector<DataElement>& Elements() const;

  /// Ignored by what is no object, or no array.
  void Set(std::string_view key, DataElement value);
  void Set(int position, DataElement value);
  /// Adds the pairs of another object whose keys are missing here. Does not look into objects that both hold.
  void Merge(const DataElement& other);

  // All but text and int throw for objects, arrays and the null element: ask `ContainsKey` first.
  bool ToBool() const;
  int32_t ToInt() const;
  int64_t ToLong() const;
  float ToFloat() const;
  double ToDouble() const;
  Decimal ToDecimal() const;
  /// Year 1, no length, zeros and a place that nobody answers from stand for an empty slot.
  Engine::DateTime ToDateTime() const;
  DateTimeWithOffset ToDateTimeWithOffset() const;
  Engine::TimeSpan ToTimeSpan() const;
  Identifier ToIdentifier() const;
  Uri ToUri() const;
  /// A value's own text ("True" for true); the JSON text of objects and arrays. A parsed document gives back the text
  /// it was made from until something in it changes.
  std::string ToText() const;

  friend bool operator==(const DataElement& a, const DataElement& b) { return a.content == b.content; }

 protected:
  struct Content;
  struct Whole {
    uint64_t bits;
    bool isNegative;
  };
  explicit DataElement(Whole value);
  explicit DataElement(std::shared_ptr<Content> content) : content(std::move(content)) {}
  static std::shared_ptr<Content> NewObject();
  static std::shared_ptr<Content> NewArray();

  std::shared_ptr<Content> content;

 private:
  template <class T>
  T ToWritten(std::string_view kind) const;
};

/// An object with its keys in order.
class DataObject : public DataElement {
 public:
  DataObject() : DataElement(NewObject()) {}
  DataObject(std::initializer_list<Pair> pairs);
  /// The same object, to be changed; throws when the element is none.
  explicit DataObject(const DataElement& element);

  /// Throws when the key is there already.
  void Add(const std::string& key, DataElement value);
  bool Remove(std::string_view key);
  void Clear();
};

/// A list of elements.
class DataArray : public DataElement {
 public:
  DataArray() : DataElement(NewArray()) {}
  DataArray(std::initializer_list<DataElement> elements);
  /// The same array, to be changed; throws when the element is none.
  explicit DataArray(const DataElement& element);

  /// Ignores an empty slot; `Insert` does not.
  void Add(DataElement element);
  void Insert(int position, DataElement element);
  void RemoveAt(int position);
  bool Remove(const DataElement& element);
  int IndexOf(const DataElement& element) const;
  void Clear();
};

}  // namespace Quarvel::Data
