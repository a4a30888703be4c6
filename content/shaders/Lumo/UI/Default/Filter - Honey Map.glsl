// Warm and golden, as through a glass of honey.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_EdgeburnTex clear
_MainMapTex clear
_GradientTex clear
_SoftLightTex clear
_MetalTex clear
--- pixel
uniform sampler2D _EdgeburnTex, _MainMapTex, _GradientTex, _SoftLightTex, _MetalTex;
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = Toned(Mapped(c, _MainMapTex), _GradientTex, 0.35);
  c = Overlaid(Overlaid(c, _SoftLightTex), _MetalTex);
  c = Burnt(c, _EdgeburnTex);
  pixel = Thin(vec4(c, photo.a));
}
