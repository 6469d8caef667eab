layout(location = 0) in vec2 place;      // in pixels of the screen
layout(location = 1) in vec4 where;      // in the texture, its layer, and which of its sizes
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 clip;

uniform vec2 screen;

out vec4 spot;
out vec4 tint;

void main()
{
    spot = where;
    tint = color;
    gl_Position = vec4(place / screen * 2.0 - 1.0, 0, 1);
    gl_ClipDistance[0] = place.x - clip.x;
    gl_ClipDistance[1] = place.y - clip.y;
    gl_ClipDistance[2] = clip.z - place.x;
    gl_ClipDistance[3] = clip.w - place.y;
}
