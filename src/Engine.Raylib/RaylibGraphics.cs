using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Mosslight.Engine.Raylib;

/// <summary>
/// Draws a <see cref="DrawList"/> with one vertex format and one shader. Indices have 16 bits, so that the corners of a frame are
/// spread over buffers of 16,384 quads.
/// </summary>
public sealed unsafe class RaylibGraphics : IGraphics
{
    const int QuadsPerBuffer = 16_384, VertexSize = 28, PagesOfBatch = 4;
    const int MinFilter = 0x2801, MagFilter = 0x2800, WrapS = 0x2802, WrapT = 0x2803, Nearest = 0x2600, Linear = 0x2601, Clamp = 0x812F, Repeat = 0x2901;

    readonly record struct Program(uint Id, int View, int Only, int MaskAt, int MaskRow, int MaskEdge);

    /// <summary>Flags that name a variant of the shader: with colour changes and masks, for one page only, for plain areas without a page.</summary>
    const int Full = 1, OnePage = 2, NoPage = 4;

    /// <summary>How many pixels quads of one kind must cover to be worth a drawing call of their own.</summary>
    const float Large = 3000;

    readonly record struct Buffer(uint Array, uint Vertices);

    /// <summary>The variants of the shader, by the sum of their flags.</summary>
    readonly Program[] programs = new Program[6];
    readonly uint indices;
    uint shader;        // the one in use
    readonly List<Buffer> buffers = [];
    readonly GameWindow window;

    internal RaylibGraphics(GameWindow window)
    {
        this.window = window;
        Rlgl.DisableBackfaceCulling();   // it would swallow mirrored sprites
        for (int i = 0; i < programs.Length; i++)
            programs[i] = Compile(Shaders.Cut((i & Full) != 0, (i & OnePage) != 0 ? 1 : (i & NoPage) != 0 ? 0 : PagesOfBatch));
        var list = new ushort[QuadsPerBuffer * 6];
        for (int i = 0, v = 0; i < list.Length; i += 6, v += 4)
        {
            list[i] = list[i + 3] = (ushort)v;
            list[i + 1] = (ushort)(v + 1);
            list[i + 2] = list[i + 4] = (ushort)(v + 2);
            list[i + 5] = (ushort)(v + 3);
        }
        Rlgl.DisableVertexArray();
        fixed (ushort* data = list) indices = Rlgl.LoadVertexBufferElement(data, list.Length * 2, false);
    }

    static Program Compile(string fragment)
    {
        uint id;
        fixed (byte* vertexCode = Text(Shaders.Vertex), fragmentCode = Text(fragment))
            id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        if (id == 0) throw new InvalidOperationException("The graphics driver refuses the game's shader; OpenGL 3.3 is needed.");
        Rlgl.EnableShader(id);
        for (int page = 0; page < PagesOfBatch; page++) Rlgl.SetUniform(Location(id, "page" + page), &page, (int)ShaderUniformDataType.Int, 1);
        Rlgl.DisableShader();
        return new(id, Location(id, "view"), Location(id, "only"), Location(id, "maskAt"), Location(id, "maskRow"), Location(id, "maskEdge"));
    }

    static int Location(uint shader, string name)
    {
        fixed (byte* text = Text(name)) return Rlgl.GetLocationUniform(shader, (sbyte*)text);
    }

    static byte[] Text(string text) => Encoding.ASCII.GetBytes(text + '\0');

    static Raylib_cs.PixelFormat Format(Texture texture) => texture.Format == PixelFormat.Rgba
        ? Raylib_cs.PixelFormat.UncompressedR8G8B8A8 : Raylib_cs.PixelFormat.UncompressedGrayAlpha;

    public void Upload(Texture texture, ReadOnlySpan<byte> pixels)
    {
        int expected = texture.Width * texture.Height * (texture.Format == PixelFormat.Rgba ? 4 : 2);
        if (pixels.Length != expected) throw new ArgumentException($"The texture takes {expected} bytes, not {pixels.Length}.");
        fixed (byte* data = pixels)
        {
            if (texture.DeviceId != 0)
            {
                Rlgl.UpdateTexture(texture.DeviceId, 0, 0, texture.Width, texture.Height, Format(texture), data);
                return;
            }
            uint id = Rlgl.LoadTexture(data, texture.Width, texture.Height, Format(texture), 1);
            if (id == 0) throw new InvalidOperationException($"No room for a texture of {texture.Width} x {texture.Height} pixels.");
            texture.DeviceId = id;
            int wrap = texture.Repeats ? Repeat : Clamp;
            // Smoothing takes the processor twice as long, and most of a picture is ground, whose flat colours hardly need it.
            int filter = texture.Repeats && GameWindow.DrawsByProcessor ? Nearest : Linear;
            Rlgl.TextureParameters(id, MinFilter, filter);
            Rlgl.TextureParameters(id, MagFilter, filter);
            Rlgl.TextureParameters(id, WrapS, wrap);
            Rlgl.TextureParameters(id, WrapT, wrap);
        }
    }

    public void Upload(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (x < 0 || y < 0 || x + width > texture.Width || y + height > texture.Height)
            throw new ArgumentException("The part lies outside the texture.");
        if (pixels.Length < width * height * (texture.Format == PixelFormat.Rgba ? 4 : 2))
            throw new ArgumentException("Too few pixels for the part.");
        fixed (byte* data = pixels) Rlgl.UpdateTexture(texture.DeviceId, x, y, width, height, Format(texture), data);
    }

    public void Free(Texture texture)
    {
        if (texture.DeviceId != 0) Rlgl.UnloadTexture(texture.DeviceId);
        texture.DeviceId = 0;
    }

    public void Draw(DrawList list)
    {
        if (list.QuadCount == 0) return;
        Rlgl.DrawRenderBatchActive();   // what the library still holds back lies below
        Fill(list.Vertices);

        var port = window.Viewport;
        Rlgl.Viewport(port.X, port.Y, port.Width, port.Height);
        Rlgl.EnableScissorTest();
        shader = 0;
        bool? multiplies = null;
        foreach (ref readonly var batch in list.Batches)
        {
            if (batch.Clip.Width == 0 || batch.Clip.Height == 0) continue;
            if (multiplies != batch.Multiplies)
            {
                multiplies = batch.Multiplies;
                Rlgl.SetBlendMode(batch.Multiplies ? BlendMode.Multiplied : BlendMode.AlphaPremultiply);
                shader = 0;   // a new mode resets what is bound
            }
            Rlgl.Scissor(port.X + batch.Clip.X, port.Y + batch.Clip.Y, batch.Clip.Width, batch.Clip.Height);
            Bind(0, batch.Page0);
            Bind(1, batch.Page1);
            Bind(2, batch.Page2);
            Bind(3, batch.Page3);
            DrawParts(list, batch);
        }
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    static void Bind(int slot, Texture? page)
    {
        if (page is null) return;
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(page.DeviceId);
    }

    /// <summary>
    /// Draws a batch. Large quads that follow one another on the same page, such as the ground, take the cheaper shader; all
    /// others go together.
    /// </summary>
    void DrawParts(DrawList list, in DrawBatch batch)
    {
        var corners = list.Vertices;
        int end = batch.First + batch.Count, begun = batch.First, needs = 0;
        for (int i = batch.First; i < end;)
        {
            int first = i, page = PageOf(corners[i * 4]), cut = Needs(batch, corners[i * 4]);
            float area = 0;
            for (; i < end && PageOf(corners[i * 4]) == page && Needs(batch, corners[i * 4]) == cut; i++) area += Area(corners.Slice(i * 4, 4));
            if (area < Large)
            {
                needs |= cut;
                continue;
            }
            DrawPart(list, batch, begun, first - begun, needs, 0);
            DrawPart(list, batch, first, i - first, cut | (page < PagesOfBatch ? OnePage : NoPage), page);
            (begun, needs) = (i, 0);
        }
        DrawPart(list, batch, begun, end - begun, needs, 0);
    }

    static int PageOf(in Vertex corner) => (int)(corner.Look >> 8 & 0xFF);

    static int Needs(in DrawBatch batch, in Vertex corner) => batch.HasMask || corner.Fill >> 24 != 0 || (corner.Look & 0xFF) != 0 ? Full : 0;

    static float Area(ReadOnlySpan<Vertex> quad)
    {
        Vector2 a = quad[2].At - quad[0].At, b = quad[3].At - quad[1].At;
        return MathF.Abs(a.X * b.Y - a.Y * b.X) / 2;
    }

    void DrawPart(DrawList list, in DrawBatch batch, int first, int count, int cut, int page)
    {
        if (count == 0) return;
        var program = programs[cut];
        if (shader != program.Id)
        {
            shader = program.Id;
            Rlgl.EnableShader(shader);
            Set(program.View, 2 / list.Size.X, 2 / list.Size.Y, -1, -1);
        }
        if ((cut & OnePage) != 0) Rlgl.SetUniform(program.Only, &page, (int)ShaderUniformDataType.Int, 1);
        if ((cut & Full) != 0) SetMask(program, batch);
        DrawQuads(first, count);
    }

    static void SetMask(in Program program, in DrawBatch batch)
    {
        float side = !batch.HasMask ? 0 : batch.Mask.Inverse ? -1 : 1;
        float* edge = stackalloc float[2] { batch.Mask.Corner, side };
        Rlgl.SetUniform(program.MaskEdge, edge, (int)ShaderUniformDataType.Vec2, 1);
        if (!batch.HasMask) return;
        var mask = batch.Mask;
        Set(program.MaskAt, mask.Centre.X, mask.Centre.Y, mask.Half.X, mask.Half.Y);
        Set(program.MaskRow, mask.Right.X, mask.Right.Y, mask.Up.X, mask.Up.Y);
    }

    static void Set(int location, float a, float b, float c, float d)
    {
        float* values = stackalloc float[4] { a, b, c, d };
        Rlgl.SetUniform(location, values, (int)ShaderUniformDataType.Vec4, 1);
    }

    void DrawQuads(int first, int count)
    {
        while (count > 0)
        {
            int inside = first % QuadsPerBuffer, now = Math.Min(count, QuadsPerBuffer - inside);
            Rlgl.EnableVertexArray(buffers[first / QuadsPerBuffer].Array);
            Rlgl.DrawVertexArrayElements(inside * 6, now * 6, null);
            first += now;
            count -= now;
        }
    }

    void Fill(ReadOnlySpan<Vertex> vertices)
    {
        var bytes = MemoryMarshal.AsBytes(vertices);
        for (int i = 0, at = 0; at < bytes.Length; i++)
        {
            if (i == buffers.Count) buffers.Add(NewBuffer());
            int size = Math.Min(bytes.Length - at, QuadsPerBuffer * 4 * VertexSize);
            fixed (byte* data = bytes[at..]) Rlgl.UpdateVertexBuffer(buffers[i].Vertices, data, size, 0);
            at += size;
        }
    }

    Buffer NewBuffer()
    {
        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        uint vertices = Rlgl.LoadVertexBuffer(null, QuadsPerBuffer * 4 * VertexSize, true);
        Rlgl.SetVertexAttribute(0, 2, Rlgl.FLOAT, false, VertexSize, 0);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, VertexSize, 8);
        for (uint i = 2; i < 5; i++) Rlgl.SetVertexAttribute(i, 4, Rlgl.UNSIGNED_BYTE, true, VertexSize, 8 + (int)i * 4);
        for (uint i = 0; i < 5; i++) Rlgl.EnableVertexAttribute(i);
        Rlgl.EnableVertexBufferElement(indices);
        Rlgl.DisableVertexArray();
        return new(array, vertices);
    }

    public Picture Read()
    {
        Rlgl.DrawRenderBatchActive();
        int width = Raylib_cs.Raylib.GetRenderWidth(), height = Raylib_cs.Raylib.GetRenderHeight();
        byte* all = Rlgl.ReadScreenPixels(width, height);
        var port = window.Viewport;
        var pixels = new byte[port.Width * port.Height * 4];
        int top = height - port.Y - port.Height;
        for (int row = 0; row < port.Height; row++)
            new ReadOnlySpan<byte>(all + ((top + row) * width + port.X) * 4, port.Width * 4).CopyTo(pixels.AsSpan(row * port.Width * 4));
        Raylib_cs.Raylib.MemFree(all);
        return new(port.Width, port.Height, pixels);
    }
}
