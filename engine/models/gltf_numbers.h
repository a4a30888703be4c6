#pragma once

#include <cstdint>
#include <vector>

namespace tinygltf {
class Model;
}

namespace Engine {

/// Any accessor of a model file as numbers: normalised integers become -1..1 or 0..1, sparse ones are filled up.
/// Throws when it reaches beyond the file's data.
std::vector<float> GltfNumbers(const tinygltf::Model& file, int accessor);
std::vector<uint32_t> GltfIndexes(const tinygltf::Model& file, int accessor);

}  // namespace Engine
