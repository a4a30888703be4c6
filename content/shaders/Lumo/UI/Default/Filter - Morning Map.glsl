// Pale, early light.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_CurvesTex clear
_OverlayTex clear
_VigMapTex clear
_BlowoutTex clear
_MainMapTex clear
--- pixel
uniform sampler2D _CurvesTex, _OverlayTex, _VigMapTex, _BlowoutTex, _MainMapTex;
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = Mapped(Mapped(c, _CurvesTex), _MainMapTex);
  c = Overlaid(Overlaid(c, _OverlayTex), _BlowoutTex);
  c = Burnt(c, _VigMapTex);
  pixel = Thin(vec4(c, photo.a));
}
