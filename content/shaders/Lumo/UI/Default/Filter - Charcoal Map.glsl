// A drawing in charcoal.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_MainMapTex clear
--- pixel
uniform sampler2D _MainMapTex;
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = Toned(smoothstep(0.05, 0.95, c), _MainMapTex, 1.);
  pixel = Thin(vec4(c, photo.a));
}
