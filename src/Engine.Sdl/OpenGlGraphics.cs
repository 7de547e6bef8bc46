using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Mosslight.Engine.Sdl;

/// <summary>
/// Draws a <see cref="DrawList"/> with one vertex format and one shader. Indices have 16 bits, so that the corners of a frame are
/// spread over buffers of 16,384 quads.
/// </summary>
public sealed unsafe class OpenGlGraphics : IGraphics
{
    const int QuadsPerBuffer = 16_384, VertexSize = 28, PagesOfBatch = 4;

    readonly record struct Program(uint Id, int View, int Only, int MaskAt, int MaskRow, int MaskEdge);

    /// <summary>
    /// Flags that name a variant of the shader: with colour changes and masks, for one page only, for plain areas without a page, for smaller
    /// copies of pages.
    /// </summary>
    const int Full = 1, OnePage = 2, NoPage = 4, Copies = 8;

    /// <summary>
    /// Flags quads that are not mixed with the colours behind them. Without a graphics card, the driver then forgets what it was to draw there.
    /// </summary>
    const int Hides = 16;

    /// <summary>How many pixels quads of one kind must cover to be worth a drawing call of their own.</summary>
    const float Large = 3000;

    /// <summary>How drivers without a graphics card call themselves.</summary>
    static readonly string[] processorDrivers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Microsoft Basic Render", "Apple Software"];

    readonly record struct Buffer(uint Array, uint Vertices);

    readonly GL gl;
    readonly GameWindow window;

    /// <summary>Whether there is no graphics card, or none that is used, so that every pixel costs time.</summary>
    readonly bool drawsByProcessor;

    /// <summary>The variants of the shader, by the sum of their flags.</summary>
    readonly Program[] programs = new Program[12];

    /// <summary>The variant for large pictures in changed colours without a mask, such as the floors of the dark rooms beside a battle.</summary>
    readonly Program unmasked;

    /// <summary>Reads the smaller copies of pages. Few pictures need them, and without a graphics card each place would pay for the choice.</summary>
    readonly uint copyReader;
    readonly uint indices;
    uint shader; // the one in use
    readonly List<Buffer> buffers = [];

    internal OpenGlGraphics(GameWindow window, GL gl)
    {
        (this.window, this.gl) = (window, gl);
        drawsByProcessor = Array.Exists(processorDrivers, gl.GetStringS(StringName.Renderer).Contains);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.Enable(EnableCap.Blend);
        foreach (int i in (int[])[0, Full, OnePage, OnePage | Full, NoPage, NoPage | Full, Copies, Copies | Full, Copies | OnePage, Copies | OnePage | Full])
            programs[i] = Compile(Shaders.Cut((i & Full) != 0, (i & OnePage) != 0 ? 1 : (i & NoPage) != 0 ? 0 : PagesOfBatch, (i & Copies) != 0));
        unmasked = Compile(Shaders.Cut(full: true, pages: 1, copies: false, masks: false));
        copyReader = gl.GenSampler();
        gl.SamplerParameter(copyReader, SamplerParameterI.MinFilter, (int)GLEnum.LinearMipmapNearest);
        gl.SamplerParameter(copyReader, SamplerParameterI.WrapS, (int)GLEnum.ClampToEdge);
        gl.SamplerParameter(copyReader, SamplerParameterI.WrapT, (int)GLEnum.ClampToEdge);
        ushort[] list = new ushort[QuadsPerBuffer * 6];
        for (int i = 0, v = 0; i < list.Length; i += 6, v += 4)
        {
            list[i] = list[i + 3] = (ushort)v;
            list[i + 1] = (ushort)(v + 1);
            list[i + 2] = list[i + 4] = (ushort)(v + 2);
            list[i + 5] = (ushort)(v + 3);
        }
        indices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, indices);
        gl.BufferData<ushort>(BufferTargetARB.ArrayBuffer, list, BufferUsageARB.StaticDraw);
    }

    Program Compile(string fragment)
    {
        uint id = gl.CreateProgram();
        Attach(ShaderType.VertexShader, Shaders.Vertex);
        Attach(ShaderType.FragmentShader, fragment);
        gl.LinkProgram(id);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException("The graphics driver refuses the game's shader; OpenGL 3.3 is needed.");
        gl.UseProgram(id);
        for (int page = 0; page < PagesOfBatch; page++) gl.Uniform1(Location("page" + page), page);
        return new(id, Location("view"), Location("only"), Location("maskAt"), Location("maskRow"), Location("maskEdge"));

        void Attach(ShaderType kind, string code)
        {
            uint part = gl.CreateShader(kind);
            gl.ShaderSource(part, code);
            gl.CompileShader(part);
            gl.AttachShader(id, part);
            gl.DeleteShader(part); // once the program goes
        }

        int Location(string name) => gl.GetUniformLocation(id, name);
    }

    static Silk.NET.OpenGL.PixelFormat Format(Texture texture) =>
        texture.Format == PixelFormat.Rgba ? Silk.NET.OpenGL.PixelFormat.Rgba : Silk.NET.OpenGL.PixelFormat.RG;

    static int BytesOf(Texture texture, int width, int height) => width * height * (texture.Format == PixelFormat.Rgba ? 4 : 2);

    public void Upload(Texture texture, ReadOnlySpan<byte> pixels)
    {
        int expected = BytesOf(texture, texture.Width, texture.Height);
        if (pixels.Length != expected) throw new ArgumentException($"The texture takes {expected} bytes, not {pixels.Length}.");
        if (texture.DeviceId == 0) Create(texture);
        Upload(texture, 0, 0, texture.Width, texture.Height, pixels);
        if (texture.HasCopies) gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    void Create(Texture texture)
    {
        texture.DeviceId = gl.GenTexture();
        Bind(0, texture);
        bool colours = texture.Format == PixelFormat.Rgba;
        if (!colours) gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureSwizzleRgba, [(int)GLEnum.Red, (int)GLEnum.Red, (int)GLEnum.Red, (int)GLEnum.Green]);
        // Smoothing takes the processor twice as long, and most of a picture is ground, whose flat colours hardly need it.
        int filter = (int)(texture.Repeats && drawsByProcessor ? GLEnum.Nearest : GLEnum.Linear);
        int wrap = (int)(texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, texture.HasCopies ? DrawList.MostHalvings : 0);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
        // Last, so that the driver knows how many copies to make room for, and never moves the texture.
        gl.TexImage2D(TextureTarget.Texture2D, 0, colours ? InternalFormat.Rgba8 : InternalFormat.RG8, (uint)texture.Width, (uint)texture.Height,
            0, Format(texture), PixelType.UnsignedByte, null);
    }

    public void Upload(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (x < 0 || y < 0 || x + width > texture.Width || y + height > texture.Height)
            throw new ArgumentException("The part lies outside the texture.");
        if (pixels.Length < BytesOf(texture, width, height)) throw new ArgumentException("Too few pixels for the part.");
        Bind(0, texture);
        gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, Format(texture), PixelType.UnsignedByte, pixels);
    }

    public void Free(Texture texture)
    {
        if (texture.DeviceId != 0) gl.DeleteTexture(texture.DeviceId);
        texture.DeviceId = 0;
    }

    public void Draw(DrawList list) => Draw(list, window.Viewport);

    /// <summary>Draws into a part of the window.</summary>
    internal void Draw(DrawList list, PixelRect port)
    {
        if (list.QuadCount == 0) return;
        Fill(list.Vertices);

        gl.Viewport(port.X, port.Y, (uint)port.Width, (uint)port.Height);
        gl.Enable(EnableCap.ScissorTest);
        shader = 0;
        foreach (ref readonly var batch in list.Batches)
        {
            if (batch.Clip.Width == 0 || batch.Clip.Height == 0) continue;
            gl.BlendFunc(batch.Multiplies ? BlendingFactor.DstColor : BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
            gl.Scissor(port.X + batch.Clip.X, port.Y + batch.Clip.Y, (uint)batch.Clip.Width, (uint)batch.Clip.Height);
            Bind(0, batch.Page0);
            Bind(1, batch.Page1);
            Bind(2, batch.Page2);
            Bind(3, batch.Page3);
            DrawParts(list, batch);
        }
        gl.Disable(EnableCap.ScissorTest);
    }

    void Bind(int slot, Texture? page)
    {
        if (page is null) return;
        gl.ActiveTexture(TextureUnit.Texture0 + slot);
        gl.BindTexture(TextureTarget.Texture2D, page.DeviceId);
    }

    /// <summary>
    /// Draws a batch. Large quads that follow one another on the same page, such as the ground, take the cheaper shader. The others go
    /// together, until many of them need less than those before.
    /// </summary>
    void DrawParts(DrawList list, in DrawBatch batch)
    {
        var corners = list.Vertices;
        int end = batch.First + batch.Count, begun = batch.First, needs = 0;
        float waiting = 0; // the area from "begun" on
        for (int i = batch.First; i < end;)
        {
            int first = i, page = PageOf(corners[i * 4]), cut = Needs(batch, corners[i * 4]);
            float area = 0;
            for (; i < end && PageOf(corners[i * 4]) == page && Needs(batch, corners[i * 4]) == cut; i++) area += Area(corners.Slice(i * 4, 4));
            if (area >= Large || cut != needs && waiting >= Large)
            {
                DrawPart(list, batch, begun, first - begun, needs, 0);
                (begun, needs, waiting) = (first, 0, 0);
            }
            if (area >= Large)
            {
                DrawPart(list, batch, first, i - first, cut | (page < PagesOfBatch ? OnePage : NoPage), page);
                begun = i;
                continue;
            }
            needs |= cut & ~Hides;
            waiting += area;
        }
        DrawPart(list, batch, begun, end - begun, needs, 0);
    }

    static int PageOf(in Vertex corner) => (int)(corner.Look >> 8 & 0xFF);

    static int Needs(in DrawBatch batch, in Vertex corner)
    {
        uint look = corner.Look;
        bool isMasked = batch.HasMask && (look >> 24 & 2) == 0;
        return (isMasked || corner.Fill >> 24 != 0 || (look & 0xFF) != 0 ? Full : 0)
            | ((look >> 16 & 0xFF) != 0 ? Copies : 0) | ((look >> 24 & 1) != 0 ? Hides : 0);
    }

    static float Area(ReadOnlySpan<Vertex> quad)
    {
        Vector2 a = quad[2].At - quad[0].At, b = quad[3].At - quad[1].At;
        return MathF.Abs(a.X * b.Y - a.Y * b.X) / 2;
    }

    void DrawPart(DrawList list, in DrawBatch batch, int first, int count, int cut, int page)
    {
        if (count == 0) return;
        bool hides = (cut & Hides) != 0, hasCopies = (cut & Copies) != 0;
        cut &= ~Hides;
        if (hides) gl.Disable(EnableCap.Blend);
        if (hasCopies) UseForCopies(copyReader, batch);
        var program = cut == (Full | OnePage) && !batch.HasMask ? unmasked : programs[cut];
        if (shader != program.Id)
        {
            shader = program.Id;
            gl.UseProgram(shader);
            gl.Uniform4(program.View, 2 / list.Size.X, 2 / list.Size.Y, -1, -1);
        }
        if ((cut & OnePage) != 0) gl.Uniform1(program.Only, page);
        if ((cut & Full) != 0) SetMask(program, batch);
        DrawQuads(first, count);
        if (hasCopies) UseForCopies(0, batch);
        if (hides) gl.Enable(EnableCap.Blend);
    }

    void UseForCopies(uint reader, in DrawBatch batch)
    {
        if (batch.Page0 is { HasCopies: true }) gl.BindSampler(0, reader);
        if (batch.Page1 is { HasCopies: true }) gl.BindSampler(1, reader);
        if (batch.Page2 is { HasCopies: true }) gl.BindSampler(2, reader);
        if (batch.Page3 is { HasCopies: true }) gl.BindSampler(3, reader);
    }

    void SetMask(in Program program, in DrawBatch batch)
    {
        var mask = batch.Mask;
        gl.Uniform2(program.MaskEdge, mask.Corner, !batch.HasMask ? 0 : mask.Inverse ? -1 : 1);
        if (!batch.HasMask) return;
        gl.Uniform4(program.MaskAt, mask.Centre.X, mask.Centre.Y, mask.Half.X, mask.Half.Y);
        gl.Uniform4(program.MaskRow, mask.Right.X, mask.Right.Y, mask.Up.X, mask.Up.Y);
    }

    void DrawQuads(int first, int count)
    {
        while (count > 0)
        {
            int inside = first % QuadsPerBuffer, now = Math.Min(count, QuadsPerBuffer - inside);
            gl.BindVertexArray(buffers[first / QuadsPerBuffer].Array);
            gl.DrawElements(PrimitiveType.Triangles, (uint)now * 6, DrawElementsType.UnsignedShort, (void*)(inside * 6 * sizeof(ushort)));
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
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffers[i].Vertices);
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, bytes.Slice(at, size));
            at += size;
        }
    }

    Buffer NewBuffer()
    {
        uint array = gl.GenVertexArray(), vertices = gl.GenBuffer();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData(BufferTargetARB.ArrayBuffer, QuadsPerBuffer * 4 * VertexSize, null, BufferUsageARB.DynamicDraw);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, VertexSize, (void*)0);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, VertexSize, (void*)8);
        for (uint i = 2; i < 5; i++) gl.VertexAttribPointer(i, 4, VertexAttribPointerType.UnsignedByte, true, VertexSize, (void*)(8 + i * 4));
        for (uint i = 0; i < 5; i++) gl.EnableVertexAttribArray(i);
        return new(array, vertices);
    }

    public Picture Read()
    {
        var port = window.Viewport;
        int row = port.Width * 4;
        byte[] fromBelow = new byte[row * port.Height], pixels = new byte[fromBelow.Length];
        gl.ReadPixels<byte>(port.X, port.Y, (uint)port.Width, (uint)port.Height, Silk.NET.OpenGL.PixelFormat.Rgba, PixelType.UnsignedByte, fromBelow);
        for (int y = 0; y < port.Height; y++) fromBelow.AsSpan((port.Height - 1 - y) * row, row).CopyTo(pixels.AsSpan(y * row));
        return new(port.Width, port.Height, pixels);
    }
}
