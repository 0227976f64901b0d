/*
 * Puts a range of components into the running game's menu for a few frames and fails at the first
 * one that logs an error. Specimens holds a factory for each object, and
 * Every_spare_component_runs takes them in order through creation, switching off and on, and
 * destruction. The helpers at the end build the specimens whose parts refer to one another or need
 * a call before use. A separate test applies light to a renderer's material.
 */
using Brakmoor.Client.Toolbox;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Engine.Modelling;
using MorvelLib.Promo;
using QV.UI.Menu.Disassembling;
using QV.UI.Menu;

namespace Brakmoor.Client.Tests.Toolbox;

/// <summary>The toolbox has components that neither the game nor another test uses. Here each of them runs.</summary>
public sealed class SpareComponentTests : WholeGameTest
{
    private static readonly Curve Rise = Curve.EaseInOut((0, 0), (1, 1));

    /// <summary>
    /// These are factories and not objects, so each specimen is created only when its turn comes,
    /// with the canvas already in the world. A component that one expression cannot wire up gets a
    /// helper method.
    /// </summary>
    private static Func<SceneObject>[] Specimens =>
    [
        () => new Button { Components = [new AnimateButtonClick(new CanvasGroup())] },
        () => new BPSeasonBankWidget(),
        () => new Element { Components = [new BackgroundModeController()], Children = [new Element { Components = [new BackgroundModeToken(1)] }] },
        () => new Element { Components = [new BezierSetupTool([])] },
        () => new ButtonElement { Components = [new ButtonAnimationElement()] },
        () => new SceneObject { Components = [new Camera(), new CameraSettings(), new CameraFocusPoint()] },
        () => Pages(),
        () => new CanvasCallbackTest(),
        () => new Image { Components = [new ColoredImage(), new FilledImage(), new UIColorAnimationProxy()] },
        () => new SceneObject { Components = [new DeactivateSceneObjectOnStart()] },
        () => new SceneObject { Components = [new EngineEventsProvider(), new DummyTester(), new DeformableDirt(), new ItemSocket()] },
        () => new SceneObject { Components = [new MeshRenderer(new Mesh(new MeshData())), new InvisAbilityVFXController { Lifetime = .03f }] },
        () => new ExamplePromoModuleScreen(),
        () => new Image { Components = [new SlicedImageColor { Color = new PalleteColor("Gorse") }] },
        () => Ticket(),
        () => new Element { Components = [new UIDesatuationInterpolator()] },
        () => new Label { Components = [new UITextColor { Color = new PalleteColor("Gorse") }, new VersionWidget()] },
        () => new InsertOrDisassemleWidget(),
        () => new ItemSelectionWidget(),
        () => new MenuPlayButton("") { AdmissionInfoProvider = null },
        () => new PurchaisableItemHost(InventoryItemWidgetType.Small),
        () => new SceneObject { Components = [new ResetInverseScale(), new ResetRotation { ResetEachFrame = true }, new RotationPerFrame()] },
        () => RoundTab(),
        () => new StarDisplayWidget(),
        () => new SceneObject { Components = [new TemplateSpawner("Prefabs/UI/Windows/DialogWindow")] },
        () => new SceneObject { Components = [new TestAudioSpawn()] },
        () => new SceneObject { Components = [new TestSphere(5, () => new SceneObject())] },
        () => new TicketIcon(),
        () => new SceneObject { Components = [new ToggleOnAndOff { Frequency = .05f }] },
        () => new Element { Components = [new UIInterpolatorGroup(), Driver(out var driver), new UIInterpolatorPlayOnEnable(driver)] },
        () => new Row { Components = [new UILayoutGroupInterpolator { Spacing = new InterpolatedValue(0, 8) }] },
        () => new SceneObject { Components = [new UserProfileViewer()] },
        () => new VoidGraphic(),
        () => new Icon { Components = [new WeaponTypeMetaDisplay()] },
        () => new SceneObject { Components = [new TEMPCutsceneCameraTarget()] },
        () => new Pressable { Components = [new TEMP_RotateVehicle()] },
    ];

    [Fact]
    public void Every_spare_component_runs()
    {
        var canvas = Game.World.Add(new Canvas());
        foreach (var create in Specimens)
        {
            // The frames after this let the specimen start and update before its state is changed.
            var specimen = canvas.SceneObject.AddChild(create());
            Game.Step(3);
            // Flipped and not set to false: a specimen that has switched itself off is switched on
            // here, so either way it goes through both changes and ends as it was.
            specimen.IsActive = !specimen.IsActive;
            Game.Step();
            specimen.IsActive = !specimen.IsActive;
            Game.Step();
            specimen.Destroy();
            Game.Step();
            // Checked inside the loop, so that an error is blamed on the specimen that caused it,
            // its destruction included, and not on a later one.
            Assert.Empty(Game.Log.TakeErrors());
        }
    }

    [Fact]
    public void A_material_takes_the_light_of_the_item_previews()
    {
        var renderer = new MeshRenderer(new Mesh(new MeshData()));
        var tool = new SHApplyTest();
        // The tool is given no renderer, so it has to share the object with the one whose material
        // it changes.
        Game.World.Add(new SceneObject { Components = [renderer, tool] });

        // No frame passes after this, so the call itself must write the light into the renderer's
        // own material.
        tool.OnApply();

        Assert.NotEqual(Vector4.Zero, renderer.OwnMaterial.GetVector("_SHAr"));
    }

    /// <summary>
    /// Returns the new driver and hands it out as well, so that one collection can list it as a
    /// component and pass it to another. Elements are evaluated from left to right, so the driver
    /// must stand before its user.
    /// </summary>
    private static UIInterpolatorDriver Driver(out UIInterpolatorDriver driver) => driver = new UICurveInterpolationDriver();

    /// <summary>
    /// Setup has to be called on the finished widget, which an initialiser cannot do. It gets no
    /// pages and a callback that does nothing.
    /// </summary>
    private static SceneObject Pages()
    {
        var pages = new ButtonsWidget(new Pressable(), new Pressable());
        pages.Setup([], () => { });
        return pages;
    }

    /// <summary>
    /// The countdown and the label are children of the row and also arguments of the timer, and the
    /// selector takes that same timer. Each is therefore created once and shared.
    /// </summary>
    private static SceneObject Ticket()
    {
        var (time, usual) = (new Countdown(), new Label("Play"));
        var timer = new TimerAlternative(time, usual);
        return new Row { Children = [time, usual], Components = [timer, new TicketsRequiredLabelSelector("", timer)] };
    }

    /// <summary>
    /// The animation refers to the same two canvas groups that sit on the child elements, and to
    /// the same background, so what it changes belongs to this tab.
    /// </summary>
    private static SceneObject RoundTab()
    {
        CanvasGroup selected = new(), deselected = new();
        var ground = new RoundTabSwitchBackground();
        return new TabSwitch("")
        {
            Components = [new RoundTabSwitchAnimation(ground) { SelectedCanvasGroup = selected, DeselectedCanvasGroup = deselected }],
            Children = [ground, new Element { Components = [selected] }, new Element { Components = [deselected] }],
        };
    }
}
