// What all shaders share: its halves stand before theirs. Colours of pictures come multiplied by their alpha, and
// that is how a blended shader gives them back.
--- vertex
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 colour;
layout(location = 4) in vec4 boneNumbers;
layout(location = 5) in vec4 boneWeights;
layout(location = 6) in vec2 uv2;
uniform mat4 object, camera;
uniform vec4 pictureArea;  // offset, scale
out vec3 at, facing;
// An edge must not take its colour from beyond the mesh. Pictures of the interface have a margin for that, and would
// show the seams of their triangles.
#ifdef INTERFACE
out vec2 st, st2;
#else
centroid out vec2 st, st2;
#endif
out vec4 tone;
#ifdef BONES
layout(std140) uniform Bones { mat4 bones[256]; };
#endif

void Place() {
#ifdef BONES
  mat4 place = bones[int(boneNumbers.x)] * boneWeights.x + bones[int(boneNumbers.y)] * boneWeights.y +
               bones[int(boneNumbers.z)] * boneWeights.z + bones[int(boneNumbers.w)] * boneWeights.w;
#else
  mat4 place = object;
#endif
  at = (place * vec4(position, 1)).xyz;
  facing = mat3(place) * normal;
  st = uv * pictureArea.zw + pictureArea.xy;
  st2 = uv2;
  tone = colour;
  gl_Position = camera * vec4(at, 1);
}
--- pixel
precision highp float;
in vec3 at, facing;
#ifdef INTERFACE
in vec2 st, st2;
#else
centroid in vec2 st, st2;
#endif
in vec4 tone;  // The vertex colour; on the figure red is contact shade and green runs along the hair.
uniform vec3 eye, light, leftward;
uniform vec4 air[4];  // The camera's light: below, above, from the left, from the right.
uniform sampler2D _MainTex;
uniform vec4 _Color;
out vec4 pixel;

const vec3 shade = vec3(0.91, 0.81, 0.78);  // Warm, never grey.
const vec3 cream = vec3(1, 0.973, 0.933);

// A plain colour as pictures have theirs.
vec4 Thin(vec4 c) { return vec4(c.rgb * c.a, c.a); }
// A picture's own colour, for solid things.
vec3 Full(vec4 c) { return c.a > 0. ? c.rgb / c.a : c.rgb; }
vec4 Tinted() { return texture(_MainTex, st) * Thin(_Color) * Thin(tone); }

// What a solid thing gives back. Its alpha counts only where its material is cut out or lets something through. Last:
// behind a pixel that is left out its neighbours know no slope.
#ifdef _ALPHATEST_ON
uniform float _Cutoff;
#endif
vec4 Solid(vec3 c) {
  float alpha = 1.;
#if defined(_ALPHATEST_ON) || defined(_ALPHABLEND_ON)
  alpha = texture(_MainTex, st).a * _Color.a;
#endif
#ifdef _ALPHATEST_ON
  if (alpha < _Cutoff) discard;
  alpha = 1.;
#endif
  return Thin(vec4(c, alpha));
}

vec3 FromHsv(vec3 c) {
  return c.z * mix(vec3(1), clamp(abs(fract(c.x + vec3(0, 2. / 3., 1. / 3.)) * 6. - 3.) - 1., 0., 1.), c.y);
}
vec3 ToHsv(vec3 c) {
  vec4 p = c.g < c.b ? vec4(c.bg, -1, 2. / 3.) : vec4(c.gb, 0, -1. / 3.);
  vec4 q = c.r < p.x ? vec4(p.xyw, c.r) : vec4(c.r, p.yzx);
  float d = q.x - min(q.w, q.y);
  return vec3(abs(q.z + (q.w - q.y) / (6. * d + 1e-10)), d / (q.x + 1e-10), q.x);
}

vec3 Facing() { return normalize(gl_FrontFacing ? facing : -facing); }

// Eyes and lashes on the far side of the face are not seen past the bridge of the nose.
void FrontOnly() {
#ifdef BONES
  if (dot(facing, eye - at) < 0.) discard;
#endif
}

// Light or shade, with a clear edge that lies at `from` and is as wide as `soft`, or one pixel.
vec2 Day(float from, float soft) {
  float day = dot(Facing(), light) - (1. - tone.r) * 1.6;
  float edge = soft > 0. ? soft : 0.02 + fwidth(day);
  return vec2(smoothstep(from - edge, from + edge, day), smoothstep(-0.45 - edge, -0.45 + edge, day));
}

// Two tones of a colour and a cream rim on the lit side.
vec3 Shaded(vec3 c, vec2 day) { return c * mix(shade, vec3(1), day.x) * mix(shade, vec3(1), day.y); }
float Rim(vec2 day) { return smoothstep(0.60, 0.78, 1. - max(dot(Facing(), normalize(eye - at)), 0.)) * day.x; }
// The time of day, from the ground up to the head, and low light from behind along the edges.
vec3 InAir(vec3 c) {
#ifdef AIR
  vec3 way = Facing();
  float edge = smoothstep(0.50, 0.72, 1. - abs(dot(way, normalize(eye - at)))) * smoothstep(0.5, 0.95, tone.r);
  float side = dot(way, leftward);
  c *= mix(air[0].rgb, air[1].rgb, smoothstep(0., 1.3, at.y));
  c = mix(c, air[2].rgb, air[2].a * edge * smoothstep(0.1, 0.5, side));
  c = mix(c, air[3].rgb, air[3].a * edge * smoothstep(0.1, 0.5, -side));
#endif
  return c;
}
vec3 Rimmed(vec3 c, vec2 day) { return InAir(mix(c, cream, 0.15 * Rim(day))); }
vec3 Skin(vec3 c, float from) {
  vec2 day = Day(from, 0.10);
  vec3 warm = mix(vec3(1), vec3(1.02, 0.95, 0.91), 4. * day.x * (1. - day.x));  // Blood shines through where light ends.
  return Rimmed(Shaded(c, day) * warm, day);
}

// Photo filters. A row of colours says what black to white become; other pictures lie over the photo, each as its
// alpha says. What is not there changes nothing.
vec3 Mapped(vec3 c, sampler2D row) {
  vec3 at = c * 0.996 + 0.002;
  vec4 red = texture(row, vec2(at.r, 0.5));
  return red.a > 0. ? vec3(red.r, texture(row, vec2(at.g, 0.5)).g, texture(row, vec2(at.b, 0.5)).b) : c;
}
float Grey(vec3 c) { return dot(c, vec3(0.30, 0.59, 0.11)); }
vec3 Toned(vec3 c, sampler2D row, float much) {
  vec4 tone = texture(row, vec2(Grey(c) * 0.996 + 0.002, 0.5));
  return mix(c, tone.rgb, much * tone.a);
}
vec3 Burnt(vec3 c, sampler2D over) {
  vec4 o = texture(over, st);
  return c * (1. - o.a + o.rgb);
}
vec3 Overlaid(vec3 c, sampler2D over) {
  vec4 o = texture(over, st);
  vec3 full = Full(o);
  return mix(c, mix(2. * c * full, 1. - 2. * (1. - c) * (1. - full), step(0.5, c)), o.a);
}
vec3 Lit(vec3 c, sampler2D over) {
  vec3 o = texture(over, st).rgb;
  return c + o * (1. - c);
}
