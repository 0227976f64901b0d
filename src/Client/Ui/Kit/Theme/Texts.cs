namespace Brakmoor.Client.Ui.Kit;

// One text class per style: new Title("Garage/Title"). Without a key, code sets the text.

public sealed class Display(string key = "", params object[] values) : Capitals(TextStyles.Display, key, values);

public sealed class Title(string key = "", params object[] values) : Capitals(TextStyles.Title, key, values);

public sealed class Heading(string key = "", params object[] values) : Capitals(TextStyles.Heading, key, values);

public sealed class Count(string key = "", params object[] values) : BoneText(TextStyles.Count, key, values);

public sealed class Label(string key = "", params object[] values) : Capitals(TextStyles.Label, key, values);

public sealed class Amount(string key = "", params object[] values) : BoneText(TextStyles.Amount, key, values);

public sealed class Note(string key = "", params object[] values) : BoneText(TextStyles.Note, key, values);

/// <summary>Sentences; they take as many lines as they need.</summary>
public sealed class Body : BoneText
{
    public Body(string key = "", params object[] values) : base(TextStyles.Body, key, values) => Lines = 0;
}

/// <summary>Titles, captions and names are in capitals. A sentence or a unit in these sizes needs <see cref="CapsMode.None"/>.</summary>
public abstract class Capitals : BoneText
{
    protected Capitals(TextStyle style, string key, object[] values) : base(style, key, values) => ForceCase = CapsMode.Upper;
}

/// <summary>Text in the default UI colour.</summary>
public abstract class BoneText : Text
{
    protected BoneText(TextStyle style, string key, object[] values) : base(style, key, values) => Colour = Hue.Bone;
}
