using Brakmoor.Client.Content;
using Brakmoor.Client.Render;
using Brakmoor.Client.Toolbox;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Garage;

/// <summary>Shows every chassis and weapon, one at a time.</summary>
internal sealed class ModelViewer : Element
{
    private readonly List<string> _names = [];
    private readonly ObjectPreview _preview;
    private readonly Heading _name;

    private ModelViewer(ObjectPreview preview)
    {
        _preview = preview;
        _preview.OnObjectZoomed += _preview.ToggleZoom;
        CatchesPointer = true;
        Components = [preview];
        Children =
        [
            new IconButton("back", 72) { Left = Space.Edge, Clicked = preview.ShowPrev },
            new IconButton("arrow", 72) { Right = Space.Edge, Clicked = preview.ShowNext },
            _name = new Heading { Bottom = Space.Edge, Align = 0.5f },
        ];
    }

    protected override void OnUpdate() => _name.Value = _names[_preview.CurrentIndex];

    [Page("model-viewer", "Every chassis and weapon. Drag to spin the model, click to zoom; the arrows turn the pages.")]
    private static void Show(World world)
    {
        world.Add(Samples.Yard());
        var camera = world.Add(Lenses.ForBattle(new Camera { FieldOfView = 35 }));
        camera.Transform.SetPositionAndRotation(new(0, 4, -11), Quaternion.Euler(14, 0, 0));
        var row = world.Add(new SceneObject("Models"));
        var closeUp = world.Add(new SceneObject("CloseUp") { At = new(0, 0.8f, -3.5f) });

        var preview = new ObjectPreview(camera, row.Transform, closeUp.Transform) { CellSizeX = 16, FitCameraToWidth = true };
        var viewer = new ModelViewer(preview) { Inset = 0 };
        var showroom = new Showroom();
        foreach (var (i, chassis) in ChassisModels.All.Index())
            Add(chassis.Id, showroom.Show(showroom.OutfitOf(chassis.Id, i), Vector3.Zero, heading: 140));
        foreach (var weapon in WeaponModels.All)
        {
            var model = showroom.ShowWeapon(weapon.Id);
            model.Transform.SetPositionAndRotation(Vector3.UnitY * 1.3f, Quaternion.Yaw(120));
            model.Transform.LocalScale = new Vector3(2);
            Add(weapon.Id, model);
        }

        world.Add(new Canvas { Children = [viewer] });

        void Add(string id, SceneObject model)
        {
            var stand = row.AddChild(new SceneObject(id));
            stand.AddChild(model);
            preview.AddModel(stand.Transform);
            viewer._names.Add(showroom.NameOf(id));
        }
    }
}
