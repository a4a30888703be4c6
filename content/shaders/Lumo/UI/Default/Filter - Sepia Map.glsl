// An old photo, brown and cream.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
--- pixel
void main() {
  vec4 photo = Tinted();
  vec3 c = Full(photo);
  c = mix(vec3(0.24, 0.13, 0.08), vec3(1, 0.96, 0.84), pow(vec3(Grey(c)), vec3(0.8, 1.1, 1.6)));
  pixel = Thin(vec4(c, photo.a));
}
