// By the fireside.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_MetalTex clear
_SoftLightTex clear
_CurvesTex clear
_OverlayTex clear
_ColorshiftTex clear
--- pixel
uniform sampler2D _MetalTex, _SoftLightTex, _CurvesTex, _OverlayTex, _ColorshiftTex;
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = Mapped(Mapped(c, _CurvesTex), _ColorshiftTex);
  c = Overlaid(Overlaid(c, _OverlayTex), _SoftLightTex);
  c = Overlaid(c, _MetalTex);
  pixel = Thin(vec4(c, photo.a));
}
