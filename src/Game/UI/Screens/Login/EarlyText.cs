using Mosslight.Engine;

/// <summary>A text that is shown before the tables with all other texts are there.</summary>
public sealed class EarlyText : Component
{
    [Bound] string Zh = "";
    [Bound] string Tw = "";
    [Bound] string En = "";

    public static string UpdatingTables => Choose("正在获取最新内容", "正在取得最新內容", "Fetching the latest news");
    public static string TablesFailed =>
        Choose("没能获取最新内容，马上再试一次。", "沒能取得最新內容，馬上再試一次。", "The latest news did not arrive. Trying again soon.");
    public static string NoAnswer =>
        Choose("村庄没有回应，请再试一次。", "村莊沒有回應，請再試一次。", "The village does not answer. Please try again.");

    protected override void Created() => Get<Text>()!.Content = Choose(Zh, Tw, En);

    static string Choose(string zh, string tw, string en) => GUserData.Instance.AppLanguage switch
    {
        SystemLanguage.ChineseSimplified => zh,
        SystemLanguage.ChineseTraditional => tw,
        _ => en,
    };
}
