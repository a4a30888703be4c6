/*
 * Reads accessors of a glTF file into flat rows of floats. `GltfNumbers` first copies the plain
 * rows, then writes the sparse changes over them; `Rows` checks each range against the buffer
 * before `Number` reads from it. Whatever doesn't fit is thrown as a `runtime_error`, so a caller
 * gets all the numbers or none. `GltfIndexes` takes the same way and turns the floats back into
 * integers.
 */
#include "engine/models/gltf_numbers.h"

#include <tiny_gltf.h>

#include <cstring>
#include <stdexcept>

namespace Engine {
namespace {

template <class T>
float Read(const unsigned char* at, float one) {
  T value;
  // Copied, because the bytes in a file need not be aligned for T.
  std::memcpy(&value, at, sizeof value);
  return static_cast<float>(value) / one;
}

// `isShare` marks normalised integers, which are divided by the largest value of their type: an
// unsigned byte of 255 becomes 1, and 51 becomes 0.2.
float Number(const unsigned char* at, int type, bool isShare) {
  switch (type) {
    case TINYGLTF_COMPONENT_TYPE_FLOAT: return Read<float>(at, 1);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT: return Read<uint32_t>(at, 1);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT: return Read<uint16_t>(at, isShare ? 65535.0f : 1);
    case TINYGLTF_COMPONENT_TYPE_SHORT: return Read<int16_t>(at, isShare ? 32767.0f : 1);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE: return Read<uint8_t>(at, isShare ? 255.0f : 1);
    case TINYGLTF_COMPONENT_TYPE_BYTE: return Read<int8_t>(at, isShare ? 127.0f : 1);
    default: throw std::runtime_error("numbers of an unknown type");
  }
}

/// The first of `count` rows, all of which lie inside the file.
const unsigned char* Rows(const tinygltf::Model& file, int view, size_t offset, size_t count, size_t stride,
                          size_t size) {
  if (view < 0 || view >= static_cast<int>(file.bufferViews.size()))
    throw std::runtime_error("a view that is not there");
  auto& part = file.bufferViews[view];
  if (part.buffer < 0 || part.buffer >= static_cast<int>(file.buffers.size()))
    throw std::runtime_error("a buffer that is not there");
  auto& data = file.buffers[part.buffer].data;
  // Offsets may be any numbers; added up they could come round to a small one.
  const bool begins = part.byteOffset <= data.size() && offset <= data.size() - part.byteOffset;
  const size_t first = begins ? part.byteOffset + offset : 0;
  // The last row needs only its own size, not a full stride: 3 rows of 12 bytes at stride 16 take
  // 2 * 16 + 12 = 44 bytes. Limiting `count` first keeps the product small, and subtracting
  // `first` can't wrap, as it lies within the data.
  if (!begins || count > data.size() || (count > 0 && stride * (count - 1) + size > data.size() - first))
    throw std::runtime_error("numbers beyond the end of the data");
  return data.data() + first;
}

}  // namespace

std::vector<float> GltfNumbers(const tinygltf::Model& file, int accessor) {
  if (accessor < 0 || accessor >= static_cast<int>(file.accessors.size()))
    throw std::runtime_error("an accessor that is not there");
  auto& from = file.accessors[accessor];
  const int width = tinygltf::GetNumComponentsInType(from.type);
  const int bytes = tinygltf::GetComponentSizeInBytes(from.componentType);
  // More than any model has; a broken count must not ask for all memory.
  if (width <= 0 || bytes <= 0 || from.count > 10'000'000) throw std::runtime_error("numbers of an unknown kind");
  // Starts as zeros, which is what an accessor without a view holds before its sparse changes.
  std::vector<float> numbers(from.count * width);

  if (from.bufferView >= 0) {
    // A view that doesn't exist gets stride 0 here and is refused by `Rows`.
    const int stride = from.bufferView < static_cast<int>(file.bufferViews.size())
                           ? from.ByteStride(file.bufferViews[from.bufferView])
                           : 0;
    // Has to be checked while it is signed; as a `size_t` a negative stride would be huge.
    if (stride < 0) throw std::runtime_error("rows of no length");
    auto* row = Rows(file, from.bufferView, from.byteOffset, from.count, stride, static_cast<size_t>(bytes) * width);
    // Steps by stride and not by row size, since other data may lie between the rows.
    for (size_t i = 0; i < from.count; ++i, row += stride)
      for (int k = 0; k < width; ++k)
        numbers[i * width + k] = Number(row + static_cast<ptrdiff_t>(k) * bytes, from.componentType, from.normalized);
  }
  if (!from.sparse.isSparse) return numbers;

  auto& sparse = from.sparse;
  const int indexBytes = tinygltf::GetComponentSizeInBytes(sparse.indices.componentType);
  // `count` is signed in the parser and becomes a `size_t` below, so negatives must go first.
  if (sparse.count < 0 || indexBytes <= 0) throw std::runtime_error("changes of an unknown kind");
  const size_t count = sparse.count, rowBytes = static_cast<size_t>(bytes) * width;
  auto* index = Rows(file, sparse.indices.bufferView, sparse.indices.byteOffset, count, indexBytes, indexBytes);
  // Changed rows lie close together, so their stride is their size.
  auto* value = Rows(file, sparse.values.bufferView, sparse.values.byteOffset, count, rowBytes, rowBytes);
  for (size_t i = 0; i < count; ++i) {
    const auto at = static_cast<size_t>(Number(index + i * indexBytes, sparse.indices.componentType, false));
    // Checked before writing. With width 3, a change at row 2 replaces numbers 6 to 8.
    if (at >= from.count) throw std::runtime_error("a change beyond the last number");
    for (int k = 0; k < width; ++k)
      numbers[at * width + k] =
          Number(value + i * rowBytes + static_cast<size_t>(k) * bytes, from.componentType, from.normalized);
  }
  return numbers;
}

std::vector<uint32_t> GltfIndexes(const tinygltf::Model& file, int accessor) {
  std::vector<uint32_t> indexes;
  // Floats hold whole numbers exactly up to 16,777,216, more than the ten million rows allowed
  // above. Negative numbers become 0, because converting them to unsigned is undefined.
  for (float number : GltfNumbers(file, accessor)) indexes.push_back(number > 0 ? static_cast<uint32_t>(number) : 0);
  return indexes;
}

}  // namespace Engine
