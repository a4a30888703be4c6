#pragma once

#include <glm/glm.hpp>

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// A shader as the GPU runs it, with what it wants to be told before each run.
struct Program {
  struct Wish {
    std::string name;
    int place = -1;
    /// The texture unit of a picture; negative for values.
    int unit = -1;
    int numbers = 4;
  };
  unsigned handle = 0;
  /// The engine's own: "object", "camera", "bones" ...
  std::map<std::string, int, std::less<>> engine;
  /// The material's; they begin with an underscore.
  std::vector<Wish> properties;

  int Place(std::string_view name) const {
    const auto found = engine.find(name);
    return found == engine.end() ? -1 : found->second;
  }
};

/// A text file in content/shaders: first how it is drawn and its properties, then the code. Missing or broken ones
/// are said once in the log and drawn by a plain stand-in.
class Shader {
 public:
  static const Shader& Find(const std::string& name);

  std::string name;
  int queue = 2000;
  bool blend = false, writeDepth = true, testDepth = true;
  /// Hides 'b'ack sides, 'f'ront sides or 'n'one.
  char hide = 'b';
  std::map<std::string, glm::vec4, std::less<>> values;
  /// What stands in for a picture that is not set: "white" or "clear".
  std::map<std::string, std::string, std::less<>> pictures;

  /// Built when it is first needed with these keywords.
  const Program& For(const std::vector<std::string>& keywords, bool bones) const;

 private:
  void Read(const std::string& text);
  std::unique_ptr<Program> Build(const std::string& defines) const;

  std::string vertexCode, pixelCode;
  mutable std::map<std::string, std::unique_ptr<Program>> programs;
};

}  // namespace Engine
