using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A poster that fills the screen, and the things that stand in it. Both stay centred on screens of any shape.</summary>
public sealed class PosterStage : Element
{
    private const float StageWidth = 1920;

    private readonly LargeImage _poster;
    private readonly Element _stage;

    public PosterStage(Sprite? poster = null)
    {
        Inset = 0;
        Children =
        [
            new ScreenGround(),
            _poster = new LargeImage(poster) { Width = Posters.Width, Height = Posters.Height },
            new UpperEdge(),
            _stage = new Element { Width = StageWidth, Height = Posters.Height },
        ];
    }

    public Sprite Poster { set => _poster.Sprite = value; }

    /// <summary>Placed in the poster's coordinates, which are those of a 1920 x 1080 screen.</summary>
    public IReadOnlyList<SceneObject> Content { init => _stage.Children = value; }

    public T Add<T>(T thing) where T : Element => _stage.SceneObject.AddChild(thing);

    /// <summary>On tall screens, the poster's upper edge fades into the ground behind it.</summary>
    private sealed class UpperEdge : Graphic
    {
        private const float FadeHeight = 96;

        protected override void Draw(Pen pen)
        {
            float above = (pen.Area.Height - Posters.Height) / 2;
            if (above <= 0)
                return;

            var ground = Colour.Mix(Hue.Peat, Hue.Ink, above / pen.Area.Height);
            pen.Shade(pen.Area.TopStrip(above + FadeHeight).BottomStrip(FadeHeight), ground.Fade(0), ground);
        }
    }
}
