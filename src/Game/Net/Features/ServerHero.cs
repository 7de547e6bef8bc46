public class ServerHero : ServerFeature<ServerHero>
{
    public void Upgrade(int hero, Action<Response.HeroUpgrade>? success, Action<ResponseError>? error) =>
        Queued(Action.HeroUpgrade, new Request.HeroUpgrade { Id = hero }, success, error);

    public void UpgradeStar(int hero, Action<Response.HeroUpgradeStar>? success, Action<ResponseError>? error) =>
        Queued(Action.HeroUpgradeStar, new Request.HeroUpgradeStar { heroID = hero }, success, error);

    /// <summary>Puts a hero together from its fragments.</summary>
    public void HeroFragmentSynthesis(int hero, Action<Response.HeroFragmentSynthesis>? success, Action<ResponseError>? error) =>
        Queued(Action.HeroFragmentSynthesis, new Request.HeroFragmentSynthesis { heroID = hero }, success, error);
}
