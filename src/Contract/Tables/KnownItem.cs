namespace Mosslight.LocalServer.Players;

/// <summary>The items with which players pay in many places.</summary>
static class Currency
{
    public const int Diamonds = 2000, Coins = 2001, Pearls = 2003;
}
