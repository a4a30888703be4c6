// Soft orange over softer tones.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_MainMapTex clear
_GradientTex clear
--- pixel
uniform sampler2D _MainMapTex, _GradientTex;
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = Toned(Mapped(c, _MainMapTex), _GradientTex, 0.4);
  pixel = Thin(vec4(c, photo.a));
}
