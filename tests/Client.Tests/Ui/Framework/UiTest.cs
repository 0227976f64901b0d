/*
 * Sets up the window, panel and navigation services for the tests of the interface and acts as the
 * scene status that they ask for. The constructor loads the services first and then opens a scene.
 * Tests fire requests or ask questions through the helpers, let the fades run out with Settle, and
 * read Told, to which both the panels and the answers of dialogs are written.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tests.Ui;

/// <summary>A test with the services of the interface and a scene of three panels: Home, Shop and Garage. Texts are their keys.</summary>
public abstract class UiTest : GameTest, ISceneStatus
{
    protected UiTest()
    {
        Container.RegisterInstance<ISceneStatus>(this).RegisterSingleton<UILockerService>();
        // The last part of the path has to match the name in the Window attribute of FaultyWindow.
        World.Resources.AddTemplate("Prefabs/UI/Windows/Faulty", () => new FaultyWindow());
        Load<ResourceCaches>();
        Windows = Load<UIWindowsService>();
        Load<LeaveGameQuestion>();
        Navigation = Load<UINavigationService>();
        Ui = OpenScene();
    }

    /// <summary>
    /// Tests can change the scene through the protected setter; LumberMill is the one value that
    /// counts as a game scene.
    /// </summary>
    public SceneType CurrentScene { get; protected set; } = SceneType.Menu;
    public bool IsLoading { get; protected set; }
    public bool IsGameScene => CurrentScene == SceneType.LumberMill;

    protected UIWindowsService Windows { get; }
    protected UINavigationService Navigation { get; }
    protected UIManager Ui { get; }
    protected UiDriver Player => new(World);

    /// <summary>What happened to the panels and dialogs, in order.</summary>
    protected List<string> Told { get; } = [];

    /// <summary>The titles of the dialogs on the screen, once all fades are over.</summary>
    protected string[] ShownTitles()
    {
        // Titles are sorted by text, not by which dialog is on top, so expected lists must be in
        // alphabetical order.
        Settle();
        return [.. World.FindAll<Heading>().Select(title => title.Value).Order()];
    }

    protected void Settle() => World.Run(1);

    /// <summary>
    /// A string given as data ends up in the log: "x" for Shop gives "setup Shopx", and null gives
    /// plain "setup Shop".
    /// </summary>
    protected void Request(string panel, string? data = null) =>
        Bus.FireSignal(new RequestChangePanelSignal(panel, new SetupDataContainer().Set(data)));

    protected static SetupDataContainer Question(string title, bool isRisky = false) =>
        new SetupDataContainer().Set(new DialogWindowSetupData
        {
            TitleLocalizationKey = title, AcceptLocalizationKey = "Yes", DeclineLocalizationKey = "No",
            ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout, IsRisky = isRisky,
        });

    /// <summary>Returns the id of the opening, or an empty string if it was refused.</summary>
    protected string Ask(string title, WindowParameters parameters, bool isRisky = false) =>
        Windows.ScheduleWindowOpening<NotificationDialogWindow, DialogWindowResult>(
            parameters, Question(title, isRisky), result => Told.Add($"{title} {result}")) ?? "";

    /// <summary>
    /// Can be called again after a change of scene. Ui keeps the manager from the constructor, so a
    /// later one is reached only through the returned value.
    /// </summary>
    protected UIManager OpenScene()
    {
        var manager = new UIManager
        {
            DefaultPanel = "Home",
            Panels = [new TellingPanel("Home", Told), new TellingPanel("Shop", Told), new TellingPanel("Garage", Told)],
        };
        Container.RegisterAndLoadService(World.Add(manager)).Initialize(null);
        Step(2);
        // Drops the lines that Home wrote while it opened.
        Told.Clear();
        return manager;
    }

    /// <summary>A window that cannot be set up.</summary>
    [Window("Faulty")]
    protected sealed class FaultyWindow : WindowBase<bool>
    {
        /// <summary>
        /// Fails after the window has been found, which tests the error path of the service rather
        /// than a missing template.
        /// </summary>
        public override void Setup(SetupDataContainer setupDataContainer) => throw new InvalidOperationException("No data");
    }

    private sealed class TellingPanel : RegisteredPanel
    {
        private readonly List<string> _told;

        public TellingPanel(string name, List<string> told)
        {
            Name = name;
            _told = told;
        }

        /// <summary>
        /// Told apart by name, so that one class can serve as the home panel and as the others.
        /// </summary>
        public override bool SupportsEscapeExit => Name == "Home";

        public override void Setup(SetupDataContainer container) => _told.Add($"setup {Name}{container.Get<string>()}");

        public override void OnClose() => _told.Add($"close {Name}");

        protected override void OnInitializing() => _told.Add($"initialize {Name}");
    }
}
