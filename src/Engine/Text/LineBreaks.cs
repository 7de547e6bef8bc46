namespace Mosslight.Engine;

/// <summary>Where a line may end: after spaces, and beside Chinese characters, but not between a character and its punctuation.</summary>
static class LineBreaks
{
    const string NeverFirst = "，。、；：！？）》」』】〉…—·”’%,.!?;:)]}";
    const string NeverLast = "（《「『【〈“‘([{";

    public static bool Allowed(int before, int after)
    {
        if (after == ' ') return false;
        if (before is ' ' or '\t') return true;
        if (before < 0x2E80 && after < 0x2E80) return false;
        return !Has(NeverFirst, after) && !Has(NeverLast, before);
    }

    static bool Has(string signs, int code) => code < 0x10000 && signs.Contains((char)code);
}
