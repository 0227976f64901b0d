// What every post-processing pass gets.
in vec2 at;
uniform sampler2D _MainTex;
uniform vec2 _TexelSize;
out vec4 result;
