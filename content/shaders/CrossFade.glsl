// From an old picture to the new one, between two times.
depth off
hide none
_MainTex white
_Color 1 1 1 1
_tex1 clear
_startTime 0
_endTime 1
_now 0
--- pixel
uniform sampler2D _tex1;
uniform float _startTime, _endTime, _now;
void main() {
  float done = clamp((_now - _startTime) / max(_endTime - _startTime, 0.0001), 0., 1.);
  pixel = mix(texture(_tex1, st), texture(_MainTex, st), done);
}
