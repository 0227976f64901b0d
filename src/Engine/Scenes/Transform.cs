namespace Brakmoor.Engine.Scenes;

/// <summary>An object's position, rotation and scale: y up, z forward, x right. World values are computed lazily.</summary>
public class Transform
{
    private Vector3 _localPosition, _localScale = Vector3.One;
    private Quaternion _localRotation = Quaternion.Identity, _rotation;
    private Matrix4x4 _toWorld;
    private int _version;
    private bool _isStale = true, _hasRefused;

    /// <summary>
    /// Raised on the first change of the world transform or parent since it was last read. Handlers must only set a flag.
    /// </summary>
    internal event Action? Moved;

    public SceneObject SceneObject { get; internal set; } = null!;

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set => Change(ref _localPosition, value, value.IsFinite());
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set => Change(ref _localRotation, value, value.IsFinite());
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set => Change(ref _localScale, value, value.IsFinite());
    }

    public Vector3 LocalEulerAngles
    {
        get => _localRotation.EulerAngles();
        set => LocalRotation = Quaternion.Euler(value);
    }

    public virtual Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Above?.InverseTransformPoint(value) ?? value;
    }

    public Quaternion Rotation
    {
        get
        {
            Update();
            return _rotation;
        }
        set => LocalRotation = Above == null ? value : Quaternion.Normalize(Quaternion.Conjugate(Above.Rotation) * value);
    }

    public Vector3 EulerAngles
    {
        get => Rotation.EulerAngles();
        set => Rotation = Quaternion.Euler(value);
    }

    /// <summary>Its world scale; exact unless it is rotated relative to a non-uniformly scaled parent.</summary>
    public virtual Vector3 LossyScale => Above == null ? _localScale : _localScale * Above.LossyScale;

    public Vector3 Forward => Rotation.Rotate(Vector3.UnitZ);
    public Vector3 Right => Rotation.Rotate(Vector3.UnitX);
    public Vector3 Up => Rotation.Rotate(Vector3.UnitY);

    public ref readonly Matrix4x4 ToWorld
    {
        get
        {
            Update();
            return ref _toWorld;
        }
    }

    /// <summary>Changes whenever the world transform may have changed; compare it to detect movement.</summary>
    public int Version
    {
        get
        {
            Update();
            return _version;
        }
    }

    private Transform? Above => SceneObject.Parent?.Transform;

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    /// <summary>Turns its forward axis towards a point of the world.</summary>
    public void LookAt(Vector3 target) => Rotation = Quaternion.LookRotation(target - Position);

    /// <summary>Turns it about its own axes, by Euler angles.</summary>
    public void Rotate(Vector3 degrees) => LocalRotation = Quaternion.Normalize(LocalRotation * Quaternion.Euler(degrees));

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 InverseTransformPoint(Vector3 point) =>
        Matrix4x4.Invert(ToWorld, out var toLocal) ? Vector3.Transform(point, toLocal) : Vector3.Zero;

    /// <summary>Converts a direction to world space, ignoring scale.</summary>
    public Vector3 TransformDirection(Vector3 local) => Rotation.Rotate(local);

    public Vector3 InverseTransformDirection(Vector3 direction) => Quaternion.Conjugate(Rotation).Rotate(direction);

    /// <summary>Position, rotation or scale were changed.</summary>
    private protected virtual void OnMoved() { }

    /// <summary>The object's active state, components, parent or sibling index changed.</summary>
    internal virtual void OnPlaceChanged() { }

    internal void OnParentChanged()
    {
        MarkStale();
        OnPlaceChanged();
    }

    internal void PlaceInWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var above = LossyScale / _localScale;
        if ((scale / above).IsFinite())
            LocalScale = scale / above;
        SetPositionAndRotation(position, rotation);
    }

    private void Change<T>(ref T part, T value, bool isFinite) where T : struct, IEquatable<T>
    {
        if (!isFinite)
        {
            if (!_hasRefused)
                EngineLog.Error($"A place that is not a number was refused: {value}.", SceneObject.Path);
            _hasRefused = true;
            return;
        }
        if (part.Equals(value))
            return;

        part = value;
        MarkStale();
        OnMoved();
    }

    // All descendants of a stale transform are stale too.
    private void MarkStale()
    {
        if (_isStale)
            return;

        _isStale = true;
        Moved?.Invoke();
        foreach (var child in SceneObject.ChildList)
            child.Transform.MarkStale();
    }

    private void Update()
    {
        if (!_isStale)
            return;

        var local = Matrix4x4.CreateFromQuaternion(_localRotation);
        if (_localScale != Vector3.One)
            local = Matrix4x4.CreateScale(_localScale) * local;
        local.Translation = _localPosition;

        var above = Above;
        _toWorld = above == null ? local : local * above.ToWorld;
        _rotation = above == null ? _localRotation : above._rotation * _localRotation;
        _version++;
        _isStale = false;
    }
}
