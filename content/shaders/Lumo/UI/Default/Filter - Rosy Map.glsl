// Rose in the shade, cream in the light.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_MainMapTex clear
_BlowoutTex clear
--- pixel
uniform sampler2D _MainMapTex, _BlowoutTex;
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = Overlaid(Mapped(c, _MainMapTex), _BlowoutTex);
  pixel = Thin(vec4(c, photo.a));
}
