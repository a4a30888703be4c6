// The last light of a summer evening.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_MainMapTex clear
_MetalTex clear
_SoftLightTex clear
_EdgeburnTex clear
_CurvesTex clear
--- pixel
uniform sampler2D _MainMapTex, _MetalTex, _SoftLightTex, _EdgeburnTex, _CurvesTex;
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = Overlaid(Mapped(c, _CurvesTex), _MetalTex);
  c = Overlaid(c, _SoftLightTex);
  c = Burnt(Burnt(c, _EdgeburnTex), _MainMapTex);
  pixel = Thin(vec4(c, photo.a));
}
