// Goes over a finished picture and softens the stairs along its edges.
depth off
hide none
_MainTex clear
_Color 1 1 1 1
--- pixel
float Brightness(vec3 c) { return dot(c, vec3(0.299, 0.587, 0.114)); }
void main() {
  vec2 dot1 = 1. / vec2(textureSize(_MainTex, 0)), here = gl_FragCoord.xy * dot1;
  vec4 own = texture(_MainTex, here);
  float middle = Brightness(own.rgb);
  vec4 upLeft = texture(_MainTex, here + vec2(-.5, .5) * dot1), upRight = texture(_MainTex, here + vec2(.5, .5) * dot1);
  vec4 lowLeft = texture(_MainTex, here + vec2(-.5, -.5) * dot1), lowRight = texture(_MainTex, here + vec2(.5, -.5) * dot1);
  float a = Brightness(upLeft.rgb), b = Brightness(upRight.rgb), c = Brightness(lowLeft.rgb), d = Brightness(lowRight.rgb);
  float least = min(middle, min(min(a, b), min(c, d))), most = max(middle, max(max(a, b), max(c, d)));
  pixel = own;
  if (most - least < max(0.04, most * 0.1)) return;
  // Along the edge, the farther the flatter it runs.
  vec2 along = vec2(c + d - a - b, a + c - b - d);
  float steep = max(min(abs(along.x), abs(along.y)), (a + b + c + d) * 0.03 + 0.008);
  along = clamp(along / steep, -6., 6.) * dot1;
  vec4 near = (texture(_MainTex, here - along / 6.) + texture(_MainTex, here + along / 6.)) / 2.;
  vec4 far = near / 2. + (texture(_MainTex, here - along / 2.) + texture(_MainTex, here + along / 2.)) / 4.;
  float mixed = Brightness(far.rgb);
  pixel = mixed < least || mixed > most ? near : far;
  // A line of one pixel has no such edge and would stay a row of dots: it mixes with its neighbours.
  float alone = abs((a + b + c + d) / 4. - middle) / (most - least);
  pixel = mix(pixel, (upLeft + upRight + lowLeft + lowRight) / 4., smoothstep(0.3, 1., alone));
}
