// Stronger tones, darker corners.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_MainMapTex clear
_VigMapTex clear
--- pixel
uniform sampler2D _MainMapTex, _VigMapTex;
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = Burnt(Mapped(c, _MainMapTex), _VigMapTex);
  pixel = Thin(vec4(c, photo.a));
}
