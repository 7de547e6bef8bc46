using System.Text.Json;

/// <summary>
/// Checks the parameters of all skills. Only the code of a skill knows which ones it reads, so every monster and hero is created once and reads
/// its own. This finds misspelt parameters, which would count as 0, and missing templates.
/// </summary>
public sealed class SkillParamTests
{
    const int Levels = 3;

    [Fact]
    public void Every_monster_and_hero_comes_and_knows_all_parameters_of_its_skills()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var config = GConfigData.Instance;
        var field = RoleManager.Instance.Object;
        var missing = config.DMonster.DicData.Keys.ToHashSet();
        foreach (int id in missing.ToArray())
            MonsterManager.Instance.CreateMonster(id, default, field, monster =>
            {
                missing.Remove(id);
                monster.Object.DestroyNow();
            });
        foreach (int id in config.DHero.DicData.Keys)
            for (int level = 1; level <= Levels; level++)
            {
                var hero = RoleManager.Instance.CreateRole(id, default, field);
                Assert.True(hero != null, $"hero {id}");
                hero.SkillCon.SetSkillLevel(level, level);
                hero.Object.DestroyNow();
            }
        game.Comes(() => missing.Count == 0, 5);
        Assert.Empty(missing);
        Assert.Empty(config.DSkill.DicData.Values.SelectMany(Unknown));

        IEnumerable<string> Unknown(DataSkillItem row)
        {
            var record = config.DSkill.GetSkillData<object>(row.ID).GetType(); // as the skill has read it
            if (record == typeof(object)) yield break; // no fighter here has read it
            using var param = JsonDocument.Parse(row.Param);
            foreach (var member in param.RootElement.EnumerateObject())
                if (record.GetField(member.Name) == null) yield return $"{row.ID} {member.Name}, not in {record}";
        }
    }
}
