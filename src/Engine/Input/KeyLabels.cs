namespace Brakmoor.Engine.Input;

/// <summary>What is printed on the keys: the labels of a US keyboard, until a window has asked the system for the player's layout.</summary>
public sealed class KeyLabels
{
    private const string UsLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    private const char LastLatinLetter = '\u024F';

    /// <summary>In the order of <see cref="UsLetters"/>.</summary>
    private string _letters = UsLetters;

    /// <summary>Raised when the player switches to a layout with other labels.</summary>
    internal event Action? Changed;

    public string this[Key key] => key switch
    {
        >= Key.A and <= Key.Z => $"{_letters[key - Key.A]}",
        >= Key.Digit0 and <= Key.Digit9 => $"{key - Key.Digit0}",
        _ => $"{key}",
    };

    /// <summary>Returns the key that a shortcut means. Shortcuts go by the label: Control and A selects all on every keyboard.</summary>
    public Key ShortcutOf(Key key) => this[key] is [>= 'A' and <= 'Z' and var letter] ? (Key)letter : key;

    /// <summary>Takes over a layout.</summary>
    /// <param name="find">Returns the capital letter or the sign on a key; 0 if it has none or the system does not tell.</param>
    public void Use(Func<Key, char> find)
    {
        string letters = string.Concat(UsLetters.Select(letter => find((Key)letter) is > ' ' and var found ? found : letter));

        // Keyboards with another alphabet bear the US letters as well.
        if (letters.Any(letter => letter > LastLatinLetter && char.IsLetter(letter)))
            letters = UsLetters;
        if (letters == _letters)
            return;

        _letters = letters;
        Changed?.Invoke();
    }
}
