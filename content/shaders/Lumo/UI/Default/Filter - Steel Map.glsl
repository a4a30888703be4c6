// Cool and almost without colour.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_ProcessTex clear
_BlowoutTex clear
_ContrastTex clear
_LumaTex clear
_ScreenTex clear
--- pixel
uniform sampler2D _ProcessTex, _BlowoutTex, _ContrastTex, _LumaTex, _ScreenTex;
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = mix(c, vec3(Grey(c)), 0.55);
  c = Mapped(Mapped(Mapped(c, _ProcessTex), _ContrastTex), _LumaTex);
  c = Lit(Overlaid(c, _BlowoutTex), _ScreenTex);
  pixel = Thin(vec4(c, photo.a));
}
