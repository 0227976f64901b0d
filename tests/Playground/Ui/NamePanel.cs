namespace Brakmoor.Playground.Ui;

/// <summary>The player writes a name; what is wrong with it shows at once.</summary>
internal sealed class NamePanel : Panel
{
    private readonly Field _name;
    private readonly Button _save;

    public NamePanel()
    {
        Width = 584;
        Height = 376;
        Children =
        [
            new Heading("Name/Title") { Left = Space.Panel, Top = 24, Height = 48 },
            new IconButton("close", 48) { Right = Space.Panel, Top = 24, Clicked = () => Popup.Close(this) },
            _name = new Field
            {
                Left = Space.Panel, Right = Space.Panel, Top = 104, MostLetters = 16, Changed = _ => Check(), Entered = Save,
            },
            _save = new Button("Name/Save")
            {
                Left = Space.Panel, Right = Space.Panel, Bottom = Space.Panel, Height = 80, Role = Role.Main, Clicked = Save,
            },
        ];
        Check();
    }

    public Action<string>? Saved { get; set; }
    public string Value { set { _name.Value = value; Check(); } }

    private void Check()
    {
        string name = _name.Value;
        _name.Error = name.All(letter => char.IsLetterOrDigit(letter) || letter == ' ') ? "" : "Name/Error";
        _save.IsDisabled = _name.Error != "" || name.Trim().Length < 3;
    }

    private void Save()
    {
        if (_save.IsDisabled)
            return;

        Saved?.Invoke(_name.Value);
        Popup.Close(this);
    }
}
