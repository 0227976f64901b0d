using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu.Disassembling;

/// <summary>The belt that carries the slots, and the rollers of the shredder. It covers the recycler's stage.</summary>
public sealed class RecyclerBelt : Element
{
    private const float RideSeconds = .6f, RollerDegrees = 360;

    /// <summary>Where the cards vanish into the shredder, and the room above them for their buttons and frames.</summary>
    private const float MouthX = 1152, Headroom = 64;

    private readonly Row _slots;
    private readonly Image _leftRoller = CreateRoller(RecyclerPictures.LeftRollerX);
    private readonly Image _rightRoller = CreateRoller(RecyclerPictures.RightRollerX);

    public RecyclerBelt(IEnumerable<ClearableSlotWidget> slots)
    {
        float height = ClearableSlotWidget.Size.Y;
        Inset = 0;
        Children =
        [
            _leftRoller,
            _rightRoller,
            new Element
            {
                Left = Posters.Left, Top = RecyclerPictures.BeltTop - height - Headroom,
                Width = MouthX - Posters.Left, Height = height + 2 * Headroom, Clips = true,
                Children = [_slots = new Row { Left = Space.Edge - Posters.Left, Gap = Space.Part, Children = [.. slots] }],
            },
        ];
        _rightRoller.Box.LocalScale = new Vector3(-1, 1, 1);
    }

    /// <summary>Carries the slots into the shredder.</summary>
    public IEnumerator RideIn() => this.Run(RideSeconds, t =>
    {
        MoveSlots(MouthX * t * t);
        _leftRoller.Box.LocalRotation = Quaternion.Euler(0, 0, -RollerDegrees * t);
        _rightRoller.Box.LocalRotation = Quaternion.Euler(0, 0, RollerDegrees * t);
    });

    /// <summary>Brings the slots back from the left.</summary>
    public IEnumerator RideBack() => this.Run(Motion.Grow, t => MoveSlots((Posters.Left - MouthX) * (1 - Ease.Out(t))));

    protected override void OnDisabled() => MoveSlots(0);

    private static Image CreateRoller(float x) => new(RecyclerPictures.Roller)
    {
        Left = x - RecyclerPictures.RollerSize / 2, Top = RecyclerPictures.RollerY - RecyclerPictures.RollerSize / 2,
    };

    private void MoveSlots(float offset) => _slots.Box.LocalPosition = new Vector3(offset, 0, 0);
}
