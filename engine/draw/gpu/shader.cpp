#include "engine/draw/gpu/shader.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <sstream>
#include <unordered_map>

#include "engine/base/log.h"
#include "engine/content/content_check.h"
#include "engine/files/content_files.h"

namespace Engine {

namespace {

constexpr std::string_view vertexMark = "--- vertex\n", pixelMark = "--- pixel\n";

/// What all shaders share; its two halves stand before theirs.
const std::string& Shared(bool vertex) {
  // Read once, at the first call. Either both halves are filled or both stay empty.
  static const auto halves = [] {
    std::pair<std::string, std::string> read;
    const std::string text = ContentFiles::Read("shaders/shared.glsl").value_or("");
    const auto first = text.find(vertexMark), second = text.find(pixelMark);
    if (first == std::string::npos || second == std::string::npos || first > second) {
      Log::Error("shaders/shared.glsl is missing or has lost its two halves");
      return read;
    }
    read.first = text.substr(first + vertexMark.size(), second - first - vertexMark.size());
    read.second = text.substr(second + pixelMark.size());
    return read;
  }();
  return vertex ? halves.first : halves.second;
}

// Needs no file, so that a broken one still shows something.
constexpr auto plainVertex = R"(
layout(location = 0) in vec3 position;
uniform mat4 object, camera;
void main() { gl_Position = camera * object * vec4(position, 1); })";
constexpr auto plainPixel = R"(
precision highp float;
out vec4 pixel;
void main() { pixel = vec4(0.9, 0.8, 0.7, 1); })";

// `ask` is glGetShaderInfoLog or glGetProgramInfoLog; both take the same arguments, so one
// function serves compiling and linking. A log longer than the buffer is cut.
void SayWhatIsBroken(const std::string& name, GLuint part, decltype(glGetShaderInfoLog)* ask) {
  char why[1000] = "";
  ask(part, sizeof why, nullptr, why);
  Log::Error("shaders/{}.glsl is broken: {}", name, why);
}

GLuint Compile(GLenum kind, const std::string& code, const std::string& name) {
  const GLuint shader = glCreateShader(kind);
  // GLSL ES wants its version before all else, so it is put here, ahead of the defines with which
  // the callers' code begins.
  const std::string whole = "#version 300 es\n" + code;
  const char* text = whole.c_str();
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  GLint good;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
  if (good) return shader;
  SayWhatIsBroken(name, shader, glGetShaderInfoLog);
  glDeleteShader(shader);
  return 0;
}

GLuint Link(const std::string& vertex, const std::string& pixel, const std::string& name) {
  const GLuint first = Compile(GL_VERTEX_SHADER, vertex, name);
  const GLuint second = first ? Compile(GL_FRAGMENT_SHADER, pixel, name) : 0;
  if (!second) return 0;
  const GLuint program = glCreateProgram();
  glAttachShader(program, first);
  glAttachShader(program, second);
  glLinkProgram(program);
  // GL only marks a shader that is still attached; it goes when the program goes.
  glDeleteShader(first);
  glDeleteShader(second);
  GLint good;
  glGetProgramiv(program, GL_LINK_STATUS, &good);
  if (good) return program;
  SayWhatIsBroken(name, program, glGetProgramInfoLog);
  glDeleteProgram(program);
  return 0;
}

// Only reads the text, so it finds wrong words and a missing pixel half without a GPU. The name is
// what stands between the first slash and the last dot: "shaders/Cloth.glsl" gives "Cloth".
const bool checks = AddContentCheck(".glsl", [](const std::string& file) {
  if (file.ends_with("/shared.glsl")) return;
  Shader shader;
  shader.name = file.substr(file.find('/') + 1, file.rfind('.') - file.find('/') - 1);
  for (auto& problem : shader.Read(ContentFiles::Read(file).value_or(""))) Log::Error("{}", problem);
});

}  // namespace

// The reference stays good, since an unordered_map does not move its entries when it grows.
const Shader& Shader::Find(const std::string& name, const std::string& material) {
  static std::unordered_map<std::string, Shader> shaders;
  auto [found, isNew] = shaders.try_emplace(name);
  // The entry exists before the file is read, so a missing file is logged once, and later calls
  // get the same Shader with its defaults and no code.
  if (isNew) {
    found->second.name = name;
    if (const auto text = ContentFiles::Read("shaders/" + name + ".glsl"))
      for (auto& problem : found->second.Read(*text)) Log::Error("{}", problem);
    else Log::Error("there is no shaders/{}.glsl{}", name, material.empty() ? "" : ", which " + material + " asks for");
  }
  return found->second;
}

std::vector<std::string> Shader::Read(const std::string& text) {
  const std::string file = "shaders/" + name + ".glsl";
  const auto vertex = text.find(vertexMark), pixel = text.find(pixelMark);
  if (pixel == std::string::npos || (vertex != std::string::npos && vertex > pixel))
    return {file + ": it has no line \"--- pixel\" after its properties"};
  // The driver counts lines as the file does.
  const auto codeFrom = [&](size_t mark, size_t length, size_t end) {
    const auto line = std::count(text.begin(), text.begin() + static_cast<ptrdiff_t>(mark), '\n') + 2;
    return fmt::format("#line {}\n{}", line, text.substr(mark + length, end - mark - length));
  };
  pixelCode = codeFrom(pixel, pixelMark.size(), text.size());
  vertexCode = vertex == std::string::npos ? "void main() { Place(); }" : codeFrom(vertex, vertexMark.size(), pixel);

  std::vector<std::string> problems;
  // A vertex mark that was not found is npos, the largest value, so the smaller of the two is
  // where the properties end in either case.
  std::istringstream lines(text.substr(0, std::min(vertex, pixel)));
  int number = 0;
  for (std::string line; std::getline(lines, line);) {
    ++number;
    std::istringstream words(line);
    std::string key, value;
    if (!(words >> key) || key.starts_with("//")) continue;
    words >> value;
    // Words without an underscore are settings of the shader itself; those with one are properties
    // for materials.
    if (key[0] != '_') {
      if (!ReadWord(key, value))
        problems.push_back(fmt::format("{}:{}: there is no \"{} {}\"; engine/draw/gpu/shader.h tells what there is",
                                       file, number, key, value));
    } else if (value == "white" || value == "clear") {
      pictures[key] = value;
    } else {
      // Starts again right after the key, as the first number has already been taken as `value`.
      // Numbers that are left out stay 0: "_Cut 0.5" becomes (0.5, 0, 0, 0).
      std::istringstream numbers(line.substr(line.find(key) + key.size()));
      auto& vector = values[key] = glm::vec4(0);
      for (int i = 0; i < 4; ++i)
        if (!(numbers >> vector[i])) {
          vector[i] = 0;
          break;
        }
    }
  }
  return problems;
}

bool Shader::Exists(const std::string& name) { return ContentFiles::Exists("shaders/" + name + ".glsl"); }

bool Shader::Asks(std::string_view keyword) const {
  return (Shared(true) + Shared(false) + vertexCode + pixelCode).find(keyword) != std::string::npos;
}

// Each setting is stored as it is tested, so the result only says whether the word and its value
// are known.
bool Shader::ReadWord(const std::string& word, const std::string& value) {
  const bool isOn = value == "on";
  if (word == "queue") return (queue = std::atoi(value.c_str())) > 0;
  if (word == "option") return (option = value).starts_with('_');
  if (word == "blend") return (blend = isOn) || value == "off";
  if (word == "contour") return (contour = isOn) || value == "off";
  if (word == "depth") {
    // "write" gives both, "read" only the test, "off" neither.
    writeDepth = value == "write";
    testDepth = value != "off";
    return writeDepth || !testDepth || value == "read";
  }
  if (word != "hide" || (value != "back" && value != "front" && value != "none")) return false;
  // The first letter is enough: 'b', 'f' or 'n'.
  hide = value[0];
  return true;
}

// Keywords are compared as a list, order included, so callers should hand them over sorted, as
// Material::Turn keeps them; the same ones in another order would be built again.
const Program& Shader::For(const std::vector<std::string>& keywords, const Needs& needs) const {
  for (auto& one : variants)
    if (one.needs == needs && one.keywords == keywords) return *one.program;
  std::string defines;
  if (needs.bones) defines += "#define BONES\n";
  if (needs.air) defines += "#define AIR\n";
  if (needs.option) defines += "#define WITH_OPTION\n";
  for (auto& keyword : keywords) defines += "#define " + keyword + "\n";
  // The reference is to the Program on the heap, not to the Variant, so it outlives the growing of
  // `variants` in the call below. That call asks without air and so goes no deeper.
  const auto& built = *variants.emplace_back(Variant{keywords, needs, Build(defines)}).program;
  // Who is seen by lamplight is soon seen by day, where no frame has time to build anything.
  if (needs.air) For(keywords, {needs.bones, false, needs.option});
  return built;
}

std::unique_ptr<Program> Shader::Build(const std::string& defines) const {
  auto program = std::make_unique<Program>();
  // The defines come first, so that the shared half can ask for them too.
  if (!pixelCode.empty())
    program->handle = Link(defines + Shared(true) + vertexCode, defines + Shared(false) + pixelCode, name);
  if (!program->handle) program->handle = Link(plainVertex, plainPixel, name);
  if (!program->handle) return program;

  auto placeOf = [&](const char* uniform) { return glGetUniformLocation(program->handle, uniform); };
  program->object = placeOf("object");
  program->camera = placeOf("camera");
  program->eye = placeOf("eye");
  program->light = placeOf("light");
  program->leftward = placeOf("leftward");
  program->air = placeOf("air");
  program->pictureArea = placeOf("pictureArea");
  program->onePixel = placeOf("onePixel");

  // glUniform1i writes to the program in use, so this has to come before the units are set. The
  // program stays in use afterwards.
  glUseProgram(program->handle);
  GLint count;
  glGetProgramiv(program->handle, GL_ACTIVE_UNIFORMS, &count);
  int units = 0;
  for (GLint i = 0; i < count; ++i) {
    char given[100];
    GLint size;
    GLenum type;
    glGetActiveUniform(program->handle, i, sizeof given, nullptr, &size, &type, given);
    std::string uniform = given;
    // GL names an array by its first element, "_Name[0]"; the property is called "_Name", while
    // the place is still asked for by the full name.
    if (auto bracket = uniform.find('['); bracket != std::string::npos) uniform.resize(bracket);
    if (uniform[0] != '_') continue;
    Program::Wish wish{uniform, placeOf(given)};
    if (type == GL_SAMPLER_2D) {
      // Pictures get units from 0 up in the order GL lists them. They are set once here, as a
      // program keeps its uniforms.
      wish.unit = units++;
      glUniform1i(wish.place, wish.unit);
    } else {
      wish.numbers = type == GL_FLOAT ? 1 : type == GL_FLOAT_VEC2 ? 2 : type == GL_FLOAT_VEC3 ? 3 : 4;
    }
    program->properties.push_back(std::move(wish));
  }
  return program;
}

}  // namespace Engine
