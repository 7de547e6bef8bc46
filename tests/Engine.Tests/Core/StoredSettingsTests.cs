using Mosslight.Engine;

namespace Engine.Tests;

public class StoredSettingsTests
{
    [Fact]
    public void Values_survive_apart_by_type_and_a_file_cut_in_half_falls_back()
    {
        string folder = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(folder, "settings.json");
        try
        {
            var first = new StoredSettings(file);
            using (new EngineHost(Devices.None(), settings: first)) // writes them down when it ends
            {
                first.Set("a", 1);
                first.Set("a", "text");
                first.Set("big", new string('语', 1_000_000));
                Assert.True(first.Flush());
                if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
                first.Set("b", 0.5f);
                first.Set("none", float.NaN);
            }
            var second = new StoredSettings(file);
            Assert.Equal((1, "text", 0.5f, 1_000_000),
                (second.GetInt("a"), second.GetText("a"), second.GetFloat("b"), second.GetText("big").Length));

            foreach (byte[] damaged in (byte[][])[File.ReadAllBytes(file)[..1000], """{"Ints":null}"""u8.ToArray()])
            {
                File.WriteAllBytes(file, damaged);
                var third = new StoredSettings(file);
                Assert.Equal((1, "text", 0f), (third.GetInt("a"), third.GetText("a"), third.GetFloat("b")));
            }

            // What can't be read never takes the place of the copy that can.
            var fourth = new StoredSettings(file);
            fourth.Set("c", 1);
            Assert.True(fourth.Flush());
            File.WriteAllText(file, "");
            Assert.Equal((1, 0), (new StoredSettings(file).GetInt("a"), new StoredSettings(file).GetInt("c")));

            // What is deleted does not come back with the next start.
            string other = Path.Combine(folder, "other.json");
            foreach (Action<StoredSettings> delete in (Action<StoredSettings>[])[settings => settings.Remove("a"), settings => settings.Clear()])
            {
                using (var settings = new StoredSettings(other))
                {
                    settings.Set("a", 1);
                    settings.Set("a", "text");
                }
                using (var settings = new StoredSettings(other)) delete(settings);
                Assert.False(new StoredSettings(other).Has("a"));
            }

            File.Delete(file + ".damaged");
            Directory.CreateDirectory(file + ".damaged"); // not even the damaged file can be kept
            Assert.Equal(1, new StoredSettings(file).GetInt("a"));
        }
        finally { Directory.Delete(folder, true); }
    }
}
