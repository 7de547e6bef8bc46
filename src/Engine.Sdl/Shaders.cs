namespace Mosslight.Engine.Sdl;

/// <summary>
/// The one shader of the game, in eleven variants: with and without colour changes and masks, for four pages, one or none, and for smaller
/// copies of pages. Without a graphics card every place of a picture reads all of a shader's pages, whichever it needs.
/// </summary>
static class Shaders
{
    public const string Vertex = """
        #version 330
        layout(location=0) in vec2 at;
        layout(location=1) in vec2 uv;
        layout(location=2) in vec4 tint;
        layout(location=3) in vec4 fill;
        layout(location=4) in vec4 look;
        uniform vec4 view;
        noperspective out vec2 place, texel; noperspective out vec4 colour, cover; noperspective out float grey;   // nothing is far away
        flat out int page; flat out float halved;
        void main()
        {
            place = at; texel = uv; colour = tint; cover = fill; grey = look.x; page = int(look.y * 255.0 + 0.5); halved = look.z * 255.0;
            gl_Position = vec4(at * view.xy + view.zw, 0.0, 1.0);
        }
        """;

    const string Fragment = """
        noperspective in vec2 place, texel; noperspective in vec4 colour, cover; noperspective in float grey;
        flat in int page; flat in float halved;
        uniform sampler2D page0; uniform sampler2D page1; uniform sampler2D page2; uniform sampler2D page3; uniform sampler2D only;
        uniform vec4 maskAt; uniform vec4 maskRow; uniform vec2 maskEdge;   // centre, half; axes; corner, side
        out vec4 outColour;
        void main()
        {
        #if PAGES == 0
            vec4 c = vec4(1.0);
        #elif PAGES == 1
            vec4 c = READ(only);
        #else
            vec4 c = page == 0 ? READ(page0) : page == 1 ? READ(page1) : page == 2 ? READ(page2) : page == 3 ? READ(page3) : vec4(1.0);
        #endif
        #ifdef FULL
            // Grey pictures keep a little of the outlines' violet.
            c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.272, 0.534, 0.104))) + vec3(0.06, 0.053, 0.092) * c.a, grey);
            c.rgb = mix(c.rgb, cover.rgb * c.a, cover.a);
            #ifdef MASKS
            if (maskEdge.y != 0.0)
            {
                vec2 d = place - maskAt.xy;
                vec2 p = abs(vec2(dot(maskRow.xy, d), dot(maskRow.zw, d))) - maskAt.zw + maskEdge.x;
                float s = length(max(p, 0.0)) + min(max(p.x, p.y), 0.0) - maskEdge.x;
                c *= clamp(0.5 - s * maskEdge.y, 0.0, 1.0);
            }
            #endif
        #endif
            outColour = c * colour;
        }
        """;

    public static string Cut(bool full, int pages, bool copies, bool masks = true) => $"""
        #version 330
        #define PAGES {pages}
        #define READ(page) {(copies ? "textureLod(page, texel, halved)" : "texture(page, texel)")}
        {(full ? "#define FULL" : "")}
        {(masks ? "#define MASKS" : "")}
        {Fragment}
        """;
}
