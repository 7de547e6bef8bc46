using Mosslight.Engine;

public class HitFlashTests : BattleTest
{
    static readonly Colour Hit = Colour.White, Cold = new(0, 0, 255);

    (SpineColor Flash, SpriteRenderer Picture) Struck()
    {
        Files["Struck"] = """<object name="Struck"><SpriteRenderer sprite="a" /><SpineColor /></object>""";
        var flash = Runtime.Templates.Get("Struck").Copy<SpineColor>();
        flash.HitColour = Hit;
        return (flash, flash.Get<SpriteRenderer>()!);
    }

    [Fact]
    public void Who_is_hit_all_the_time_stays_recognisable()
    {
        var (flash, picture) = Struck();
        flash.BeAttackColor();
        int first = picture.Fill.A;
        for (int i = 0; i < 12; i++)
        {
            flash.BeAttackColor();
            Runtime.Steps(15);
        }
        flash.BeAttackColor();
        Assert.InRange(picture.Fill.A, 1, first / 2);
        Runtime.Steps(120);
        flash.BeAttackColor();
        Assert.Equal(first, picture.Fill.A);
    }

    [Fact]
    public void After_the_cold_a_hit_has_its_own_colour_again()
    {
        var (flash, picture) = Struck();
        flash.SetFillColor(Cold);
        flash.PaDdingColor();
        Assert.Equal(Cold.B, picture.Fill.B);
        Assert.Equal(Cold.R, picture.Fill.R);
        flash.ResetAttackColor();
        Assert.Equal(0, picture.Fill.A);
        flash.BeAttackColor();
        Assert.Equal(Hit.R, picture.Fill.R);
    }
}
