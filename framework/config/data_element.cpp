/*
 * Holds the values of a JSON document, read or built in code, and converts them between types.
 * Each `DataElement` points to a `Content`, a variant of everything a value can be; one without
 * content is an empty slot, which differs from the shared null element. `Parse` gives the contents
 * of a document one common `Source`, so that an unchanged root can return its text as it was read,
 * until a change clears it. `DataObject` and `DataArray` check the kind of an element they are
 * made from, so their methods use the content without asking again.
 */
#include "framework/config/data_element.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <unordered_map>
#include <variant>

#include "engine/classes/json.h"
#include "framework/config/json_token_parser.h"
#include "framework/util/parse.h"

namespace Quarvel::Data {

using Engine::DateTime;
using Engine::TimeSpan;

namespace {

// Together with `std::equal_to<>` this lets the map be searched with a `string_view`, without
// building a `std::string` for each lookup.
struct HashOfText {
  using is_transparent = void;
  size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

/// Pairs in the order of their keys' arrival.
struct Members {
  // For each key, `places` holds its index in `pairs`; both must change together.
  std::vector<DataElement::Pair> pairs;
  std::unordered_map<std::string, int, HashOfText, std::equal_to<>> places;

  int PlaceOf(std::string_view key) const {
    const auto found = places.find(key);
    return found == places.end() ? -1 : found->second;
  }
  // The key must not be there yet: `places` would keep the old index while `pairs` still grew.
  void Add(std::string_view key, DataElement value) {
    places.emplace(key, static_cast<int>(pairs.size()));
    pairs.emplace_back(key, std::move(value));
  }
};

/// The text that a document was read from, shared by all its objects and arrays; gone with the first change.
struct Source {
  std::string text;
};

/// All digits of a number, however many they are.
template <class Real>
std::string PlainText(Real number) {
  // Enough for any double: 309 digits before the point for the largest, some 325 behind it for the
  // smallest.
  char buffer[400];
  return std::string(buffer, std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::fixed).ptr);
}

/// The shortest text that reads back as the same number; from so many places on with an exponent, as in 1E+20.
template <class Real>
std::string RealText(Real number, int places) {
  // Handled first, as `to_chars` would write these in its own way, with no exponent to look for
  // below.
  if (std::isnan(number)) return "NaN";
  if (std::isinf(number)) return number < 0 ? "-Infinity" : "Infinity";
  char buffer[40];
  const auto end = std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::scientific).ptr;
  const std::string_view text(buffer, end - buffer);
  const size_t e = text.find('e');
  int exponent = 0;
  // `from_chars` takes a minus but no plus sign, so "e+20" is read from the 2 and "e-05" from the
  // minus.
  std::from_chars(buffer + e + (text[e + 1] == '+' ? 2 : 1), end, exponent);
  // With 15 places, 1e20 becomes "1E+20" and 0.00001 becomes "1E-05", while 0.0001 and 123456 are
  // written out.
  if (exponent >= places || exponent < -4)
    return fmt::format("{}E{}{:02}", text.substr(0, e), exponent < 0 ? '-' : '+', std::abs(exponent));
  return PlainText(number);
}

[[noreturn]] void WrongKind(std::string_view wanted) { throw ConversionError(fmt::format("this is no {}", wanted)); }

template <class T>
T ReadNumber(std::string_view text) {
  if (const auto number = ParseNumber<T>(text)) return *number;
  throw ConversionError(fmt::format("\"{}\" is no number", text));
}

}  // namespace

struct DataElement::Content {
  std::variant<std::monostate, bool, Whole, float, double, std::string, Members, std::vector<DataElement>, DateTime,
               TimeSpan, Uri, DateTimeWithOffset, Identifier, Decimal>
      value;
  std::shared_ptr<Source> source;
  // Set only on what `Parse` returns; it implies that `source` is set.
  bool isRoot = false;

  DataType Type() const {
    // Indexed by the variant's alternatives, so both lists must keep the same order. Dates,
    // lengths of time, addresses and identifiers count as strings, because JSON has no kind of its
    // own for them.
    static constexpr DataType types[] = {DataType::Null,   DataType::Boolean, DataType::Number, DataType::Number,
                                         DataType::Number, DataType::String,  DataType::Object, DataType::Array,
                                         DataType::String, DataType::String,  DataType::String, DataType::String,
                                         DataType::String, DataType::Number};
    return types[value.index()];
  }
  Members* AsObject() { return std::get_if<Members>(&value); }
  std::vector<DataElement>* AsArray() { return std::get_if<std::vector<DataElement>>(&value); }
  void Changed() {
    // Empties the text in place rather than dropping the pointer: the root shares this `Source`,
    // and a change deep inside makes its text outdated too.
    if (source) source->text.clear();
  }
  void ReadFrom(const std::shared_ptr<Source>& document) {
    source = document;
    if (const auto* object = AsObject())
      for (const auto& [key, child] : object->pairs)
        if (child.content) child.content->ReadFrom(document);
    if (const auto* array = AsArray())
      for (const auto& child : *array) child.content->ReadFrom(document);
  }

  /// As JSON.
  void Write(std::string& into) const;
  /// What is no object, array or null element, as text.
  std::string ValueText() const;
};

using std::get_if;

std::string DataElement::Content::ValueText() const {
  if (const auto* text = get_if<std::string>(&value)) return *text;
  if (const auto* truth = get_if<bool>(&value)) return *truth ? "True" : "False";
  if (const auto* real = get_if<double>(&value)) return RealText(*real, 15);
  if (const auto* real = get_if<float>(&value)) return RealText(*real, 7);
  // `bits` holds an unsigned value or the two's complement of a negative one: with all 64 bits set
  // it is -1 if `isNegative`, otherwise 18446744073709551615.
  if (const auto* whole = get_if<Whole>(&value))
    return whole->isNegative ? fmt::format("{}", static_cast<int64_t>(whole->bits)) : fmt::format("{}", whole->bits);
  if (const auto* date = get_if<DateTime>(&value)) return Engine::ToText(*date);
  if (const auto* length = get_if<TimeSpan>(&value)) return Engine::ToText(*length);
  if (const auto* date = get_if<DateTimeWithOffset>(&value)) return Data::ToText(*date);
  if (const auto* address = get_if<Uri>(&value)) return address->text;
  if (const auto* identifier = get_if<Identifier>(&value)) return Data::ToText(*identifier);
  if (const auto* number = get_if<Decimal>(&value)) return number->ToText();
  return {};
}

void DataElement::Content::Write(std::string& into) const {
  const auto writeSlot = [&](const DataElement& slot) {
    if (slot.content) slot.content->Write(into);
    else into += "null";
  };
  if (const auto* object = get_if<Members>(&value)) {
    into += '{';
    for (const auto& [key, child] : object->pairs) {
      if (&key != &object->pairs.front().first) into += ", ";
      into += Engine::ToJson(key);
      into += ": ";
      writeSlot(child);
    }
    into += '}';
  } else if (const auto* array = get_if<std::vector<DataElement>>(&value)) {
    into += '[';
    for (const auto& child : *array) {
      if (&child != &array->front()) into += ", ";
      writeSlot(child);
    }
    into += ']';
  } else if (const auto* truth = get_if<bool>(&value)) {
    // Not taken from `ValueText`, whose "True" is no JSON.
    into += *truth ? "true" : "false";
  } else if (value.index() == 0) {
    into += "null";
  } else {
    const std::string text = ValueText();
    // JSON has no NaN and no infinity, so these numbers are written in quotes, like the kinds that
    // count as strings.
    const bool isText = Type() == DataType::String || text.ends_with("NaN") || text.ends_with("Infinity");
    into += isText ? Engine::ToJson(text) : text;
  }
}

// Values built in code start with no source and are no root, so their text is made from the value.
DataElement::DataElement(bool value) : content(std::make_shared<Content>(Content{value, {}})) {}
DataElement::DataElement(float value) : content(std::make_shared<Content>(Content{value, {}})) {}
DataElement::DataElement(double value) : content(std::make_shared<Content>(Content{value, {}})) {}
DataElement::DataElement(std::string value) : content(std::make_shared<Content>(Content{std::move(value), {}})) {}
DataElement::DataElement(DateTime local) : content(std::make_shared<Content>(Content{local, {}})) {}
DataElement::DataElement(TimeSpan length) : content(std::make_shared<Content>(Content{length, {}})) {}
DataElement::DataElement(Uri address) : content(std::make_shared<Content>(Content{std::move(address), {}})) {}
DataElement::DataElement(DateTimeWithOffset date) : content(std::make_shared<Content>(Content{date, {}})) {}
DataElement::DataElement(Identifier identifier) : content(std::make_shared<Content>(Content{identifier, {}})) {}
DataElement::DataElement(Decimal value) : content(std::make_shared<Content>(Content{std::move(value), {}})) {}
DataElement::DataElement(Whole value) : content(std::make_shared<Content>(Content{value, {}})) {}
std::shared_ptr<DataElement::Content> DataElement::NewObject() {
  return std::make_shared<Content>(Content{Members(), {}});
}
std::shared_ptr<DataElement::Content> DataElement::NewArray() {
  return std::make_shared<Content>(Content{std::vector<DataElement>(), {}});
}

DataElement DataElement::Parse(const std::string& json) {
  DataElement root = JsonTokenParser(json).Parse();
  if (root.IsEmptySlot()) throw ParseError("the document is empty");
  root.content->ReadFrom(std::make_shared<Source>(json));
  root.content->isRoot = true;
  return root;
}

const DataElement& DataElement::Null() {
  // Has content, unlike an empty slot, but is neither object nor array, so `Set` leaves this
  // shared element as it is.
  static const DataElement null(std::make_shared<Content>());
  return null;
}

DataType DataElement::Type() const { return content ? content->Type() : DataType::Null; }

int DataElement::Count() const { return static_cast<int>(Pairs().size() + Elements().size()); }

bool DataElement::ContainsKey(std::string_view key) const {
  const auto* object = content ? content->AsObject() : nullptr;
  return object && object->PlaceOf(key) >= 0;
}

// A missing key, or an element that is no object, gives null, so lookups can be chained:
// ["a"]["b"] works even if "a" is missing.
DataElement DataElement::operator[](std::string_view key) const {
  const auto* object = content ? content->AsObject() : nullptr;
  const int place = object ? object->PlaceOf(key) : -1;
  return place < 0 ? Null() : object->pairs[place].second;
}

DataElement DataElement::operator[](int position) const {
  const auto* array = content ? content->AsArray() : nullptr;
  // Unlike a missing key, a position outside an array throws `std::out_of_range`; a negative one
  // does too, as it turns into a huge index.
  return array ? array->at(position) : Null();
}

const std::vector<DataElement::Pair>& DataElement::Pairs() const {
  static const std::vector<Pair> none;
  const auto* object = content ? content->AsObject() : nullptr;
  return object ? object->pairs : none;
}

const std::vector<DataElement>& DataElement::Elements() const {
  static const std::vector<DataElement> none;
  const auto* array = content ? content->AsArray() : nullptr;
  return array ? *array : none;
}

// Does nothing on what is no object. A key that is there keeps its place in the order and only
// gets the new value.
void DataElement::Set(std::string_view key, DataElement value) {
  auto* object = content ? content->AsObject() : nullptr;
  if (!object) return;
  const int place = object->PlaceOf(key);
  if (place < 0) object->Add(key, std::move(value));
  else object->pairs[place].second = std::move(value);
  content->Changed();
}

void DataElement::Set(int position, DataElement value) {
  auto* array = content ? content->AsArray() : nullptr;
  if (!array) return;
  array->at(position) = std::move(value);
  content->Changed();
}

// Takes over only keys that are missing here and goes no deeper: {"a":{"x":1}} with
// {"a":{"y":2},"b":3} becomes {"a":{"x":1},"b":3}.
void DataElement::Merge(const DataElement& other) {
  if (*this == other) return;
  for (const auto& [key, value] : other.Pairs())
    if (!ContainsKey(key)) Set(key, value);
}

bool DataElement::ToBool() const {
  if (!content) return false;
  if (const auto* truth = get_if<bool>(&content->value)) return *truth;
  if (const auto* text = get_if<std::string>(&content->value)) {
    if (const auto truth = ParseBool(*text)) return *truth;
    throw ConversionError(fmt::format("\"{}\" is neither true nor false", *text));
  }
  // A number is true unless it is 0; what is no number throws in there.
  return ToDouble() != 0;
}

double DataElement::ToDouble() const {
  if (!content) return 0;
  if (const auto* truth = get_if<bool>(&content->value)) return *truth;
  if (const auto* real = get_if<double>(&content->value)) return *real;
  if (const auto* real = get_if<float>(&content->value)) return *real;
  if (const auto* text = get_if<std::string>(&content->value)) return ReadNumber<double>(*text);
  if (const auto* whole = get_if<Whole>(&content->value))
    return whole->isNegative ? static_cast<double>(static_cast<int64_t>(whole->bits))
                             : static_cast<double>(whole->bits);
  if (const auto* number = get_if<Decimal>(&content->value)) return ReadNumber<double>(number->ToText());
  // Reached by the null element, objects, arrays and kinds such as dates, unlike the empty slot,
  // which gave 0 above.
  WrongKind("number");
}

Decimal DataElement::ToDecimal() const {
  if (!content) return {};
  if (const auto* number = get_if<Decimal>(&content->value)) return *number;
  // `ValueText` does for text, whole and decimal numbers, but writes "True" for a truth value and
  // may use an exponent for a real one. Those are replaced below: 1e20 becomes a 1 with twenty
  // zeros instead of "1E+20".
  std::string text = content->ValueText();
  if (const auto* truth = get_if<bool>(&content->value)) text = *truth ? "1" : "0";
  if (const auto* real = get_if<double>(&content->value)) text = PlainText(*real);
  if (const auto* real = get_if<float>(&content->value)) text = PlainText(*real);
  if (const auto number = Decimal::Parse(text)) return *number;
  throw ConversionError(fmt::format("\"{}\" is no decimal number", text));
}

// Needs content, which the callers check. A value held as `T` is returned as it is and a string is
// read anew at each call; other kinds throw, even a `DateTime` where a `DateTimeWithOffset` is
// wanted.
template <class T>
T DataElement::ToWritten(std::string_view kind) const {
  if (const auto* held = get_if<T>(&content->value)) return *held;
  T read;
  const auto* text = get_if<std::string>(&content->value);
  if (text && FromText(*text, read)) return read;
  WrongKind(kind);
}

DateTime DataElement::ToDateTime() const { return content ? ToWritten<DateTime>("date") : DateTime(); }

DateTimeWithOffset DataElement::ToDateTimeWithOffset() const {
  return content ? ToWritten<DateTimeWithOffset>("date") : DateTimeWithOffset();
}

TimeSpan DataElement::ToTimeSpan() const { return content ? ToWritten<TimeSpan>("length of time") : TimeSpan(); }

Identifier DataElement::ToIdentifier() const { return content ? ToWritten<Identifier>("identifier") : Identifier(); }

Uri DataElement::ToUri() const {
  if (!content) return {"http://0.0.0.0/"};
  if (Type() == DataType::String) return {content->ValueText()};
  WrongKind("address");
}

float DataElement::ToFloat() const { return static_cast<float>(ToDouble()); }

int64_t DataElement::ToLong() const {
  if (!content) return 0;
  if (const auto* text = get_if<std::string>(&content->value)) return ReadNumber<int64_t>(*text);
  // Whole numbers go past `double`, which is exact only up to 2^53: 9007199254740993 would become
  // 9007199254740992. One above `INT64_MAX` falls through and is found too large below.
  if (const auto* whole = get_if<Whole>(&content->value); whole && (whole->isNegative || whole->bits <= INT64_MAX))
    return static_cast<int64_t>(whole->bits);
  if (const auto* number = get_if<Decimal>(&content->value))
    if (const auto exact = ParseNumber<int64_t>(number->ToText())) return *exact;
  // In the default rounding mode halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
  const double rounded = std::nearbyint(ToDouble());
  // Written as a negation so that NaN, for which the comparison is false, throws as well.
  if (!(std::abs(rounded) < 0x1p63)) throw ConversionError(fmt::format("{} is too large", ToText()));
  return static_cast<int64_t>(rounded);
}

int32_t DataElement::ToInt() const {
  // Softer than `ToLong`: these kinds give 0 instead of an exception.
  if (Type() == DataType::Object || Type() == DataType::Array || Type() == DataType::Null) return 0;
  constexpr int64_t least = std::numeric_limits<int32_t>::min(), most = std::numeric_limits<int32_t>::max();
  // Too large a number is cut to the range, 3000000000 to 2147483647; one beyond 64 bits still
  // throws in `ToLong`.
  return static_cast<int32_t>(std::clamp(ToLong(), least, most));
}

std::string DataElement::ToText() const {
  if (!content) return {};
  if (Type() != DataType::Object && Type() != DataType::Array) return content->ValueText();
  // An unchanged document keeps its own spacing and number forms. Its inner objects and arrays are
  // no root and are written anew.
  if (content->isRoot && !content->source->text.empty()) return content->source->text;
  std::string text;
  content->Write(text);
  return text;
}

DataObject::DataObject(std::initializer_list<Pair> pairs) : DataObject() {
  for (const auto& [key, value] : pairs) Add(key, value);
}

DataObject::DataObject(const DataElement& element) : DataElement(element) {
  if (Type() != DataType::Object) WrongKind("object");
}

// Unlike `Set`, this never replaces a value.
void DataObject::Add(const std::string& key, DataElement value) {
  if (ContainsKey(key)) throw std::invalid_argument(fmt::format("the key \"{}\" is there already", key));
  Set(key, std::move(value));
}

bool DataObject::Remove(std::string_view key) {
  auto& object = *content->AsObject();
  const int place = object.PlaceOf(key);
  if (place < 0) return false;
  object.pairs.erase(object.pairs.begin() + place);
  object.places.erase(object.places.find(key));
  // Closes the gap: after removing the first of a, b, c at 0, 1, 2, b moves to 0 and c to 1.
  for (auto& [other, position] : object.places) position -= position > place;
  content->Changed();
  return true;
}

void DataObject::Clear() {
  *content->AsObject() = {};
  content->Changed();
}

// Assigned directly and not through `Add`, so empty slots in the list are kept.
DataArray::DataArray(std::initializer_list<DataElement> elements) : DataArray() { *content->AsArray() = elements; }

DataArray::DataArray(const DataElement& element) : DataElement(element) {
  if (Type() != DataType::Array) WrongKind("array");
}

void DataArray::Add(DataElement element) {
  // Empty slots are silently left out here, while `Insert` takes them.
  if (!element.IsEmptySlot()) Insert(Count(), std::move(element));
}

void DataArray::Insert(int position, DataElement element) {
  auto& array = *content->AsArray();
  // `Count()` itself is allowed and appends. Checked first, because forming an iterator outside
  // the array is undefined behaviour.
  if (position < 0 || position > Count()) throw std::out_of_range(fmt::format("there is no place {}", position));
  array.insert(array.begin() + position, std::move(element));
  content->Changed();
}

void DataArray::RemoveAt(int position) {
  auto& array = *content->AsArray();
  if (position < 0 || position >= Count()) throw std::out_of_range(fmt::format("there is no element {}", position));
  array.erase(array.begin() + position);
  content->Changed();
}

bool DataArray::Remove(const DataElement& element) {
  // Only the first equal element goes; later ones stay.
  const int position = IndexOf(element);
  if (position < 0) return false;
  RemoveAt(position);
  return true;
}

int DataArray::IndexOf(const DataElement& element) const {
  const auto& array = *content->AsArray();
  const auto found = std::find(array.begin(), array.end(), element);
  return found == array.end() ? -1 : static_cast<int>(found - array.begin());
}

void DataArray::Clear() {
  content->AsArray()->clear();
  content->Changed();
}

}  // namespace Quarvel::Data
