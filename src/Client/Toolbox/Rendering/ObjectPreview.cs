using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Toolbox;

/// <summary>A model viewer for an element that catches the pointer: a drag spins the models, and they slide past one by one.</summary>
/// <param name="modelsRoot">The parent of the row of models.</param>
/// <param name="closeViewModelRoot">The parent of the current model while it is zoomed.</param>
public class ObjectPreview(Camera camera, Transform modelsRoot, Transform? closeViewModelRoot = null)
    : Component, IPointerDrag, IPointerClick
{
    /// <summary>Degrees per second squared.</summary>
    private const float FreeDeceleration = 90, HoldDeceleration = 500, MaxDeceleration = 360_000;

    private const float DecelerationSpeedMultiplier = 0.06f, MaxSpeed = 1080;

    private readonly List<Transform> _models = [];
    private readonly Dictionary<Transform, Routine?> _moves = [];
    private State _state;
    private float _angleY;

    public event Action? OnStartRotation, OnEndRotation;

    /// <summary>Raised by a click without movement.</summary>
    public event Action? OnObjectZoomed;

    private enum State
    {
        Idle,
        Rotating,
        Zooming,
    }

    public Camera Camera => camera;

    /// <summary>Degrees per pixel of a drag.</summary>
    public float Sensitivity { get; init; } = 0.2f;

    /// <summary>The seconds that a slide or a zoom takes.</summary>
    public float MoveTime { get; init; } = 0.8f;

    /// <summary>The distance between two models.</summary>
    public float CellSizeX { get; init; } = 2;

    /// <summary>Adapts the field of view, so that as much is seen across as on a 16:9 screen.</summary>
    public bool FitCameraToWidth { get; init; }

    /// <summary>Leaves added models where they are.</summary>
    public bool FreezePosition { get; init; }

    public bool IsZoomed { get; private set; }

    public int CurrentIndex { get; private set; }

    /// <summary>Degrees per second.</summary>
    public float SpinSpeed { get; private set; }

    private Transform? CurrentModel => CurrentIndex < _models.Count ? _models[CurrentIndex] : null;

    /// <param name="model">A child of the models' root. If it is listed already, it moves to the end.</param>
    public void AddModel(Transform model)
    {
        _models.Remove(model);
        _models.Add(model);
        if (!FreezePosition)
            model.LocalPosition = Cell(_models.Count - 1);
    }

    public void ShowNext() => ShowIndex(CurrentIndex + 1);

    public void ShowPrev() => ShowIndex(CurrentIndex - 1);

    /// <summary>Slides a model in from the side on which it is in the row. An index outside the row changes nothing.</summary>
    public void ShowIndex(int index)
    {
        if (index == CurrentIndex || index < 0 || index >= _models.Count)
            return;

        var outgoing = _models[CurrentIndex];
        if (IsZoomed)
            outgoing.SceneObject.SetParent(modelsRoot.SceneObject, keepWorldPlace: true);
        else
            outgoing.LocalPosition = Vector3.Zero;

        int side = Math.Sign(index - CurrentIndex);
        CurrentIndex = index;
        IsZoomed = false;
        SpinSpeed = 0;
        _models[index].LocalPosition = Cell(side);
        Move(_models[index], Vector3.Zero);
        Move(outgoing, Cell(-side));
    }

    /// <summary>Ignored during a drag and during another zoom.</summary>
    public void ToggleZoom()
    {
        if (_state != State.Idle || CurrentModel is not { } model || closeViewModelRoot == null)
            return;

        IsZoomed = !IsZoomed;
        _state = State.Zooming;
        SpinSpeed = 0;
        _angleY = 0;

        // The current model's place in the row is the origin, where paging has brought it.
        model.SceneObject.SetParent((IsZoomed ? closeViewModelRoot : modelsRoot).SceneObject, keepWorldPlace: true);
        Move(model, Vector3.Zero, Quaternion.Identity);
    }

    public virtual void OnDragBegin(Pointer pointer)
    {
        if (_state != State.Idle)
            return;

        _state = State.Rotating;
        OnStartRotation?.Invoke();
    }

    public virtual void OnDrag(Pointer pointer)
    {
        if (pointer.Delta.X != 0 && Clock.RealDelta > 0)
            SpinSpeed = -pointer.Delta.X * Sensitivity / Clock.RealDelta;
    }

    public virtual void OnDragEnd(Pointer pointer)
    {
        _state = State.Idle;
        OnEndRotation?.Invoke();
    }

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (pointer.Delta == Vector2.Zero && !pointer.IsDragging)
            OnObjectZoomed?.Invoke();
    }

    protected override void OnStart()
    {
        if (FitCameraToWidth)
            camera.FieldOfView *= 16 / 9f / camera.Aspect;
    }

    protected override void OnUpdate()
    {
        if (SpinSpeed == 0 || CurrentModel == null)
            return;

        _angleY += SpinSpeed * Clock.RealDelta;
        foreach (var model in _models)
            model.LocalRotation = Quaternion.Yaw(_angleY);

        float drag = SpinSpeed * DecelerationSpeedMultiplier;
        float deceleration = MathF.Min((_state == State.Rotating ? HoldDeceleration : FreeDeceleration) + drag * drag, MaxDeceleration);
        SpinSpeed = MathX.Clamp(MathX.MoveTowards(SpinSpeed, 0, deceleration * Clock.RealDelta), -MaxSpeed, MaxSpeed);
    }

    private static float InOutCubic(float t) => t < 0.5f ? Ease.In(t * 2) / 2 : (1 + Ease.Out(t * 2 - 1)) / 2;

    private Vector3 Cell(int index) => Vector3.UnitX * (CellSizeX * index);

    private void Move(Transform model, Vector3 position, Quaternion? rotation = null)
    {
        _moves.GetValueOrDefault(model)?.Stop();
        _moves[model] = StartRoutine(MoveTask(model, position, rotation));
    }

    private IEnumerator MoveTask(Transform model, Vector3 position, Quaternion? rotation)
    {
        var startPosition = model.LocalPosition;
        var startRotation = model.LocalRotation;
        yield return this.Run(MoveTime, t =>
        {
            model.LocalPosition = Vector3.Lerp(startPosition, position, InOutCubic(t));
            if (rotation is { } target)
                model.LocalRotation = Quaternion.Slerp(startRotation, target, InOutCubic(t));
        });
        if (_state == State.Zooming)
            _state = State.Idle;
    }
}
