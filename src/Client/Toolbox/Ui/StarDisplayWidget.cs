using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A row of stars for the steps above the first: a rank of 1 out of 3 shows two stars, neither of them lit.</summary>
public sealed class StarDisplayWidget : Row
{
    private readonly List<StarTemplate> _CurrentStars = [];

    public void Display(int current, int max)
    {
        while (_CurrentStars.Count < max - 1)
            _CurrentStars.Add(SceneObject.AddChild(new StarTemplate()));
        foreach (var (index, star) in _CurrentStars.Index())
        {
            star.DisplayStar(active: index < current - 1);
            star.IsActive = index < max - 1;
        }
    }
}

/// <summary>One star of a <see cref="StarDisplayWidget"/>.</summary>
public sealed class StarTemplate : Row
{
    private readonly Stars _ActiveMarker = new(1);

    public StarTemplate() => Children = [_ActiveMarker];

    public void DisplayStar(bool active) => _ActiveMarker.Count = active ? 1 : 0;
}
