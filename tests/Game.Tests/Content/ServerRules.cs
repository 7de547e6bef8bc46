using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;
using Mosslight.LocalServer.Tables;

/// <summary>Checks the files that only the server reads: letters, news, gift codes, the season pass, the feast of the month, and what neighbours say.</summary>
public sealed partial class ServerRules(TableSources tables) : TableRules(tables)
{
    /// <summary>What may be missing in a file: a letter without gifts, news without a picture, and what the server fills in or does without.</summary>
    static readonly string[] optional =
        ["RewardNodes", "picture", "Type", "Time", "openAt", "closeAt", "heroLevel", "damage", "Repeat", "NeedOwn", "Series"];

    /// <summary>Refuses what is misspelled, forgotten or written twice. The server would read it as 0 or nothing.</summary>
    static readonly JsonSerializerOptions strict = new(MsgHelper.Json)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, AllowDuplicateProperties = false,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver
        {
            Modifiers =
            {
                static type =>
                {
                    foreach (var field in type.Properties) field.IsRequired = !optional.Contains(field.Name);
                },
            },
        },
    };

    static readonly string folder = Path.Combine(Repository.Content, "server");

    public override void Check()
    {
        Within<List<Response.Email>>("letters.json", letters =>
        {
            Must(letters.DistinctBy(static letter => letter.ID).Count() == letters.Count, "of two letters with one ID, only the first arrives");
            foreach (var letter in letters) Gifts(letter.RewardNodes ?? []);
        });
        Within<List<Response.Notice>>("notices.json", news =>
        {
            Must(news.DistinctBy(static notice => notice.id).Count() == news.Count, "of two notices with one id, only the first is announced");
            foreach (string picture in news.Select(static notice => notice.picture ?? ""))
                Must(picture == "" || picture.Contains("://") || File.Exists(Path.Combine(folder, "pictures", picture)), $"there is no picture '{picture}'");
        });
        Within<Dictionary<string, List<Response.Item>>>("gift-codes.json", codes =>
        {
            foreach (var (code, gifts) in codes)
            {
                Must(code == code.ToUpperInvariant(), $"'{code}' must stand in capital letters");
                Gifts(gifts);
            }
        });
        Within<List<Response.WarOrderConfig>>("season-pass.json", levels =>
        {
            for (int i = 0; i < levels.Count; i++)
                Must(levels[i].Level == i + 1 && (i == 0 ? levels[i].Exp == 0 : levels[i].Exp > levels[i - 1].Exp),
                    $"level {levels[i].Level} is out of order: levels count from 1, and their Exp rises from 0");
            foreach (var level in levels) Gifts([.. level.FreeRewards, .. level.PaidRewards]);
        });
        Within<List<RechargeStep>>("recharge.json", steps =>
        {
            foreach (var step in steps)
            {
                Text($"accumulate_day_{step.Days}");
                Gifts(step.Reward);
            }
        });
        Within<Response.ActivityDrawConfigData>("hero-sale.json", sale =>
        {
            int promised = sale.recommend.FirstOrDefault();
            Must(sale.list.Exists(prize => prize.ItemID == promised), $"hero {promised} is promised, but can't be drawn");
            foreach (var prize in sale.list) Amount(prize.ItemID, prize.Num);
            Gifts(sale.consume);
        });
        Within<Response.ActivityHeroTrialConfigListData>("hero-trial.json", trial =>
        {
            foreach (var hero in trial.heroes) Hero(hero.id);
            foreach (var box in trial.damageReward) Drop(box.reward);
            foreach (var band in trial.rankReward) Gifts(band.reward);
        });
        Within<List<FoundedGuild>>("guilds.json");
        Within<List<string>>("guild-talk.json");
        Within<List<string>>("small-talk.json");
    }

    /// <summary>Applies a rule to what a file holds. Without the file there is nothing of its kind, such as a feast.</summary>
    void Within<T>(string file, Action<T>? rule = null) => Whole($"server/{file}", () =>
    {
        string path = Path.Combine(folder, file);
        if (!File.Exists(path)) return;
        try
        {
            string text = File.ReadAllText(path);
            foreach (Match name in WrongName().Matches(text)) Must(false, $"{name} names no text");
            var held = JsonSerializer.Deserialize<T>(text, strict)!;
            rule?.Invoke(held);
        }
        catch (JsonException e)
        {
            Must(false, $"line {e.LineNumber + 1}: {e.Message.Split(" Path:")[0]}");
        }
    });

    void Gifts(List<Response.Item> gifts)
    {
        foreach (var gift in gifts) Amount(gift.ID, gift.Value);
    }

    /// <summary>Finds what stands in braces, but not as {LANG:name}. Players would read it as it is.</summary>
    [GeneratedRegex(@"""\{(?!LANG:\w+\}"")[^""]*""")]
    private static partial Regex WrongName();
}
