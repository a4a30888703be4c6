// Hair: dark between the locks, one lighter band around the crown. _Hue with alpha 1 dyes it: saturations below
// _SaturMin and values above _LightMax become "add + ratio x themselves". A value of 1 is that of the whole picture.
hide none
contour on
option _Hue
_MainTex white
_Color 1 1 1 1
_Cutoff 0.5
_Hue 1 0 0 0
_SaturMin 0
_SaturRatio 1
_SaturAdd 0.1
_LightMax 2
_LightRatio 0.5
_LightAdd 3
--- pixel
uniform vec4 _Hue;
uniform float _SaturMin, _SaturRatio, _SaturAdd, _LightMax, _LightRatio, _LightAdd;
vec3 Dyed(vec3 c) {
  const float whole = 16.;
  vec3 hsv = ToHsv(c);
  hsv.z /= max(ToHsv(Full(textureLod(_MainTex, st, whole))).z, 0.02);
  if (hsv.y < _SaturMin) hsv.y = _SaturAdd + _SaturRatio * hsv.y;
  if (hsv.z > _LightMax) hsv.z = _LightAdd + _LightRatio * hsv.z;
  return FromHsv(vec3(ToHsv(_Hue.rgb).x, clamp(hsv.yz, 0., 1.)));
}
void main() {
  vec3 c = Full(texture(_MainTex, st)) * _Color.rgb;
  float strand = Grey(c) / max(Grey(Full(textureLod(_MainTex, st, 4.)) * _Color.rgb), 0.02) - 1.;
  strand = clamp(1.2 * strand, -0.1, 0.1);  // lighter or darker than its neighbours; dye beside it changes little
#ifdef WITH_OPTION
  c = mix(c, Dyed(c), _Hue.a);
#endif
  vec2 day = Day(0.35, 0.12);
  vec3 lit = mix(min(c * (1.5 - 0.4 * Grey(c)), vec3(1)), cream, 0.11 + 0.2 * Grey(c));
  vec3 o = mix(Shaded(c, day), lit, 0.4 * Rim(day)) * mix(shade, vec3(1), smoothstep(0.50, 0.80, tone.r));
  float wide = (0.10 + 0.5 * strand) * smoothstep(0.50, 0.85, tone.r);
  float band = 1. - smoothstep(wide - 0.03, wide + 0.03, abs(tone.g - 0.5));
  float low = smoothstep(0.02, 0.12, strand + 0.10 - abs(tone.g - 0.14)) * smoothstep(0.55, 0.95, tone.r);  // a faint echo below it
  float sheen = smoothstep(0.84, 1.04, dot(Facing(), light) + strand) * smoothstep(0.55, 0.95, tone.r);  // where a lock faces the light
  pixel = Solid(InAir(mix(o, lit, max(band, max(0.3 * low, 0.4 * sheen)) * (0.35 + 0.65 * day.x))));
}
