// The hair-thin dark line around the figure: the same surface once more, a little larger and seen from inside.
hide front
_MainTex white
_Color 1 1 1 1
--- vertex
uniform vec2 onePixel;
uniform vec3 eye;
void main() {
  Place();
  // Two and a half millimetres, but never wider than a pen would draw it, nor so thin that it breaks into dots.
  float unit = length(vec3(camera[0].y, camera[1].y, camera[2].y)) / gl_Position.w / onePixel.y;
  float wide = max(min(0.0025 * unit, 0.0032 / onePixel.y), 0.9);
  vec2 way = (camera * vec4(facing, 0)).xy / onePixel;
  // A little farther away, so that creases stay clean.
  vec4 behind = camera * vec4(at + normalize(at - eye) * 0.006, 1);
  gl_Position.z = behind.z / behind.w * gl_Position.w;
  gl_Position.xy += way / max(length(way), 1e-6) * wide * onePixel * gl_Position.w;
}
--- pixel
void main() { pixel = vec4(mix(Full(texture(_MainTex, st)) * _Color.rgb, vec3(0.263, 0.149, 0.243), 0.75) * 0.8, 1); }
