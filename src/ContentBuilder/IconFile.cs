namespace Mosslight.ContentBuilder;

/// <summary>Writes a drawing as the program's icon: an ICO file that holds a PNG for each usual size.</summary>
static class IconFile
{
    static readonly int[] sizes = [16, 24, 32, 48, 64, 128, 256];

    public static void Write(Drawing drawing, string path)
    {
        byte[][] pictures = Array.ConvertAll(sizes, size => drawing.Paint(size / drawing.Size.X).Png());
        using var file = new BinaryWriter(File.Create(path));
        file.Write([0, 0, 1, 0]);
        file.Write((ushort)sizes.Length);
        int at = 6 + 16 * sizes.Length;
        for (int i = 0; i < sizes.Length; i++)
        {
            byte side = (byte)sizes[i]; // 0 stands for 256
            file.Write([side, side, 0, 0, 1, 0, 32, 0]);
            file.Write(pictures[i].Length);
            file.Write(at);
            at += pictures[i].Length;
        }
        foreach (byte[] picture in pictures) file.Write(picture);
    }
}
