// Richer colours, darker corners.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_MainMapTex clear
_VividMapTex clear
--- pixel
uniform sampler2D _MainMapTex, _VividMapTex;
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = clamp(mix(vec3(Grey(c)), c, 1.35), 0., 1.);
  c = Burnt(Mapped(c, _MainMapTex), _VividMapTex);
  pixel = Thin(vec4(c, photo.a));
}
