using Mosslight.Engine;

/// <summary>Remembers whether the player has written in the text field since its words were last checked for forbidden ones.</summary>
public sealed class UIInputBlocking : Component
{
    [Bound] TextField _InputField = null!;
    [Bound] public bool IsEnable { get; set; } = true;

    /// <summary>The length of the text when it was last changed.</summary>
    public int TextLength { get; private set; }
    public bool IsUserInput { get; private set; } = true;

    protected override void Created() => _InputField.Changed.Add(text =>
    {
        if (IsEnable) (TextLength, IsUserInput) = (text.Length, true);
    });

    /// <summary>Notes that the words have been checked.</summary>
    public void DoSensitiveWords() => IsUserInput = false;
}
