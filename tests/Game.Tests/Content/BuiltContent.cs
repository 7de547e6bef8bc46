using Mosslight.Engine;

/// <summary>The content as the game loads it. Tests that need it are skipped as long as it is not built.</summary>
static class BuiltContent
{
    public static string Folder
    {
        get
        {
            Assert.SkipUnless(File.Exists(Path.Combine(Repository.BuiltContent, ContentStore.CatalogueFile)), "the content is built by ./test");
            return Repository.BuiltContent;
        }
    }
}
