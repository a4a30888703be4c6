#pragma once

#include <glm/glm.hpp>

#include <map>
#include <memory>
#include <string>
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
  /// The engine's own; -1 where the shader asks for none.
  int object = -1, camera = -1, eye = -1, light = -1, leftward = -1, air = -1, pictureArea = -1, onePixel = -1;
  /// The material's; they begin with an underscore.
  std::vector<Wish> properties;
};

/// A text file in content/shaders, named by a `Material`. Above its code stand, one a line, how it is drawn:
///
///     queue 3000      2000 solid (usual), 2450 cut out, 3000 blended: lower ones are drawn first
///     blend on        lets shine through what lies behind
///     depth read      is hidden by what stands before it, but hides nothing itself; `off` does neither
///     hide none       shows back sides too; `front` shows nothing else
///     contour on      the shader "Contour" draws a line around it
///     option _Hue     this property costs something: where it is a picture that isn't set, or a value with an
///                     alpha of 0, the code is built without WITH_OPTION
///     _Color 1 1 1 1  a property with its value, or for a picture `white` or `clear`
///
/// then `--- vertex`, which may be left out, and `--- pixel`. What both may use stands in shared.glsl. Missing or
/// broken ones are said once in the log and drawn by a plain stand-in.
class Shader {
 public:
  /// `material` is the name of the one that asks, for the log.
  static const Shader& Find(const std::string& name, const std::string& material = "");
  static bool Exists(const std::string& name);
  /// Gives what is wrong with it, by file and line.
  std::vector<std::string> Read(const std::string& text);

  std::string name;
  int queue = 2000;
  bool blend = false, writeDepth = true, testDepth = true;
  /// Hides 'b'ack sides, 'f'ront sides or 'n'one.
  char hide = 'b';
  bool contour = false;
  std::map<std::string, glm::vec4, std::less<>> values;
  /// What stands in for a picture that is not set: "white" or "clear".
  std::map<std::string, std::string, std::less<>> pictures;
  /// The property that costs something.
  std::string option;
  /// Whether its code does anything with that keyword.
  bool Asks(std::string_view keyword) const;

  /// What the code has to reckon with, apart from keywords.
  struct Needs {
    bool bones = false, air = false, option = false;
    bool operator==(const Needs&) const = default;
  };
  /// Built when it is first needed so.
  const Program& For(const std::vector<std::string>& keywords, const Needs& needs) const;

 private:
  /// False when there is no such word, or it can't have this value.
  bool ReadWord(const std::string& word, const std::string& value);
  std::unique_ptr<Program> Build(const std::string& defines) const;

  std::string vertexCode, pixelCode;
  struct Variant {
    std::vector<std::string> keywords;
    Needs needs;
    std::unique_ptr<Program> program;
  };
  mutable std::vector<Variant> variants;
};

}  // namespace Engine
