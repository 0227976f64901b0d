using Brakmoor.Client.Render;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Garage;

/// <summary>
/// Fills the screen with portraits: each object is rendered alone at the same position, under the same sun.
/// </summary>
internal sealed class ContactSheet
{
    private const int Sharpness = 2;

    private readonly Camera _camera = Lenses.ForBattle(new() { FieldOfView = 30, IsEnabled = false });
    private readonly Canvas _canvas = new();
    private readonly int _columns, _width, _height;
    private int _count;

    public ContactSheet(World world, int columns, int rows)
    {
        _columns = columns;
        _width = 1920 / columns;
        _height = 1080 / rows;
        world.Add(Samples.Yard());
        world.Add(_camera);
        world.Add(_canvas);
    }

    /// <summary>Takes the picture of something at the origin, and destroys it.</summary>
    /// <param name="distance">Of the camera.</param>
    /// <param name="pitch">By how many degrees it looks down.</param>
    public void Add(SceneObject thing, string caption, float middleHeight, float distance, float pitch = 16)
    {
        var turn = Quaternion.Euler(pitch, 0, 0);
        _camera.Transform.SetPositionAndRotation(Vector3.UnitY * middleHeight - turn.Rotate(Vector3.UnitZ) * distance, turn);
        _camera.Target = new RenderTarget(_width * Sharpness, _height * Sharpness);
        _camera.Draw();
        thing.DestroyNow();

        var picture = _canvas.SceneObject.AddChild(new RawImage(_camera.Target.Texture));
        picture.Box.Left = _count % _columns * _width;
        picture.Box.Top = _count / _columns * _height;
        picture.Box.Width = _width - 2;
        picture.Box.Height = _height - 2;
        picture.SceneObject.AddChild(new Label { Value = caption, Box = { Left = Space.Inner, Bottom = 0 } });
        _count++;
    }
}
