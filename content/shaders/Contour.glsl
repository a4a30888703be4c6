// The hair-thin line around the figure, in a deep tone of what it surrounds: the same surface once more, a little larger
// and seen from inside.
hide front
option _Hue
_MainTex white
_Color 1 1 1 1
_Cutoff 0.5
_Hue 1 0 0 0
_SaturAdd 0
_LightRatio 1
_LightAdd 0
--- vertex
uniform vec2 onePixel;
uniform vec3 eye;
out float ink;
void main() {
  Place();
  // Two and a half millimetres, but never wider than a pen would draw it. Where that is less than a pixel the line
  // grows paler instead of thinner, so it neither breaks into dots nor weighs on a small figure.
  float unit = length(vec3(camera[0].y, camera[1].y, camera[2].y)) / gl_Position.w / onePixel.y;
  float pen = min(0.0025 * unit, 0.0032 / onePixel.y), wide = max(round(pen), 1.);
  ink = clamp(pen / 0.9, 0.45, 1.);
  // Whole pixels in every row, or column where it runs flat: with a single sample other widths look like beads.
  vec2 way = (camera * vec4(facing, 0)).xy / onePixel;
  way *= max(abs(way.x), abs(way.y)) / max(dot(way, way), 1e-6);
  // A little farther away, so that creases stay clean.
  vec4 behind = camera * vec4(at + normalize(at - eye) * 0.009, 1);
  gl_Position.z = behind.z / behind.w * gl_Position.w;
  gl_Position.xy += way * wide * onePixel * gl_Position.w;
}
--- pixel
in float ink;
// Of dyed hair.
uniform vec4 _Hue;
uniform float _SaturAdd, _LightRatio, _LightAdd;
void main() {
  vec3 c = Full(texture(_MainTex, st)) * _Color.rgb;
#ifdef WITH_OPTION
  c = mix(c, FromHsv(vec3(ToHsv(_Hue.rgb).x, _SaturAdd, _LightRatio + _LightAdd)), _Hue.a);
#endif
  pixel = Solid(c * mix(vec3(1), vec3(0.68, 0.47, 0.50), ink));
}
