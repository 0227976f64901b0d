using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Rendering;

/// <summary>Emits and simulates sprites, with or without a window. Disabling it stops it and removes all particles.</summary>
public sealed class ParticleSystem() : SpriteRenderer(Material.Smoke(), SpriteShape.Puff)
{
    private readonly List<Particle> _particles = [];
    private bool _isPlaying, _isBurstDue;
    private float _playedFor, _owed;
    private int _born;
    private Vector3? _lastPosition;

    public bool PlaysWhenEnabled { get; set; } = true;

    /// <summary>Seconds for which one play emits.</summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>While false, the system keeps playing but emits nothing.</summary>
    public bool IsEmitting { get; set; } = true;

    /// <summary>Particles at the start of a play, and of each loop.</summary>
    public int Burst { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Particles for each metre that the object moves.</summary>
    public float RatePerMetre { get; set; }

    public int MaxParticles { get; set; } = 256;
    public EmissionShape Emitter { get; set; } = EmissionShape.Cone(25);

    /// <summary>Whether live particles move with the object instead of staying in world space.</summary>
    public bool ParticlesFollow { get; init; }

    public Between StartLifetime { get; set; } = 1;
    public Between StartSpeed { get; set; } = 1;
    public Between StartSize { get; set; } = 1;
    public ColourBetween StartColour { get; set; } = Colour.White;

    /// <summary>Euler degrees; a random turn about z is added.</summary>
    public Vector3 StartRotation { get; set; }

    /// <summary>Degrees a second.</summary>
    public Between Spin { get; set; }

    /// <summary>Gravity, updraught and wind, in the particles' space.</summary>
    public Vector3 Acceleration { get; set; }

    /// <summary>How quickly speed is lost: at 1, to about a third in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Multiplies the start colour, from born (0) to dead (1).</summary>
    public Gradient? ColourOverLife { get; set; }

    /// <summary>Multiplies the start size, from born (0) to dead (1).</summary>
    public Curve? SizeOverLife { get; set; }

    public ParticleFacing Facing { get; set; }

    /// <summary>With velocity facing, a particle is lengthened by the distance that it covers in this many seconds.</summary>
    public float Stretch { get; set; } = 0.04f;

    /// <summary>The live ones, which may be changed in place. Valid until the next is emitted.</summary>
    public Span<Particle> Particles => CollectionsMarshal.AsSpan(_particles);

    public override Bounds Bounds
    {
        get
        {
            var bounds = Bounds.Empty;
            foreach (ref readonly var particle in Particles)
                bounds = bounds.With(Bounds.Around(particle.Position, new Vector3(SizeOf(particle))));
            return ParticlesFollow ? bounds.Transformed(Transform.ToWorld) : bounds;
        }
    }

    /// <summary>Starts emitting from the beginning; live particles go on.</summary>
    public void Play(bool withChildren = true) => AnyOf(withChildren, static system => system.Restart());

    /// <summary>Ends the emitting; live particles go on.</summary>
    public void Stop(bool withChildren = true) => AnyOf(withChildren, static system => system._isPlaying = false);

    /// <summary>Makes room for the particles of a play, so that the first one allocates nothing.</summary>
    public void Reserve()
    {
        float emittingFor = Loops ? StartLifetime.Max : MathF.Min(StartLifetime.Max, Duration);
        int most = RatePerMetre > 0 ? MaxParticles : Burst + (int)MathF.Ceiling(Rate * emittingFor);
        _particles.EnsureCapacity(Math.Clamp(most, 0, MaxParticles));
    }

    /// <summary>Removes all live particles.</summary>
    public void Clear() => _particles.Clear();

    /// <summary>Whether it is still playing or has live particles.</summary>
    public bool IsBusy(bool withChildren = true) => AnyOf(withChildren, static system => system._isPlaying || system._particles.Count > 0);

    /// <summary>Emits at once, playing or not, as far as there is room.</summary>
    public void Emit(int count)
    {
        for (int i = 0; i < count && _particles.Count < MaxParticles; i++)
            Keep(NewParticle());
    }

    /// <summary>Emits one particle at a position in the particles' space, if there is room.</summary>
    public void Emit(Vector3 position, Colour colour)
    {
        if (_particles.Count < MaxParticles)
            Keep(NewParticle() with { Position = position, StartColour = colour });
    }

    internal override void AddTo(SpriteBatch batch)
    {
        int oneIn = batch.ThinOutSmoke();
        var toWorld = ParticlesFollow ? Transform.ToWorld : Matrix4x4.Identity;
        foreach (ref readonly var particle in Particles)
        {
            if (particle.Number % oneIn != 0 || particle.RemainingLifetime <= 0)
                continue;

            var position = Vector3.Transform(particle.Position, toWorld);
            var colour = ColourOverLife == null ? particle.StartColour : particle.StartColour * ColourOverLife.Evaluate(particle.Age);
            float half = SizeOf(particle) / 2;
            var frame = new SpriteFrame(particle.Number, particle.Age);
            if (Facing == ParticleFacing.Camera)
                batch.AddFacing(position, new Vector2(half), particle.Rotation.Z, colour, frame);
            else if (Facing == ParticleFacing.Velocity)
                batch.AddStreak(position, Vector3.TransformNormal(particle.Velocity, toWorld) * Stretch, half, colour, frame);
            else
                batch.AddFixed(position, half, TurnOf(particle) * toWorld, colour, frame);
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysWhenEnabled)
            Restart();
    }

    // In the late update, so that new particles start at the object's final position for this frame.
    protected override void OnLateUpdate()
    {
        Advance(Clock.Delta);
        if (_isPlaying)
            EmitWhatIsDue(Clock.Delta);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isPlaying = false;
        Clear();
    }

    private bool Restart()
    {
        _playedFor = 0;
        _owed = 0;
        _lastPosition = null;
        return _isPlaying = _isBurstDue = true;
    }

    private void Advance(float seconds)
    {
        float kept = MathF.Exp(-Drag * seconds);
        int alive = 0;
        var particles = Particles;
        foreach (ref var particle in particles)
        {
            particle.RemainingLifetime -= seconds;
            particle.Velocity = (particle.Velocity + Acceleration * seconds) * kept;
            particle.Position += particle.Velocity * seconds;
            particle.Rotation.Z += particle.Spin * seconds;
            if (particle.RemainingLifetime > 0 && Accepts(particle.Position))
                particles[alive++] = particle;
        }
        CollectionsMarshal.SetCount(_particles, alive);
    }

    private void EmitWhatIsDue(float seconds)
    {
        var moved = Transform.Position - (_lastPosition ?? Transform.Position);
        _lastPosition = Transform.Position;
        if (IsEmitting)
        {
            Emit(_isBurstDue ? Burst : 0);
            float emitting = Loops ? seconds : MathF.Min(seconds, Duration - _playedFor);
            _owed += MathX.Clamp(Rate * emitting + RatePerMetre * moved.Length(), 0, MaxParticles);
            EmitAlong(ParticlesFollow ? Vector3.Zero : moved, seconds, (int)_owed);
            _owed %= 1;
        }

        _playedFor += seconds;
        _isBurstDue = _playedFor >= Duration;
        if (_isBurstDue)
        {
            _isPlaying = Loops;
            _playedFor = 0;
        }
    }

    /// <summary>Spreads a frame's particles over its duration and the object's path, so fast emitters leave no clumps.</summary>
    private void EmitAlong(Vector3 moved, float seconds, int count)
    {
        for (int i = 0; i < count && _particles.Count < MaxParticles; i++)
        {
            var particle = NewParticle();
            particle.Position += (particle.Velocity * seconds - moved) * (i / (float)count);
            Keep(particle);
        }
    }

    private void Keep(in Particle particle)
    {
        if (Accepts(particle.Position + particle.Velocity))
            _particles.Add(particle);
    }

    private Particle NewParticle()
    {
        var random = World.Stage.Random;
        var (position, direction) = Emitter.Sample(random);
        float lifetime = StartLifetime.Sample(random);
        return new Particle
        {
            Position = ParticlesFollow ? position : Transform.TransformPoint(position),
            Velocity = (ParticlesFollow ? direction : Transform.TransformDirection(direction)) * StartSpeed.Sample(random),
            Rotation = StartRotation + Vector3.UnitZ * random.Range(0, 360f),
            Spin = Spin.Sample(random),
            StartColour = StartColour.Sample(random),
            StartSize = StartSize.Sample(random),
            StartLifetime = lifetime,
            RemainingLifetime = lifetime,
            Number = _born++,
        };
    }

    private float SizeOf(in Particle particle) => particle.StartSize * (SizeOverLife?.Evaluate(particle.Age) ?? 1);

    private static Matrix4x4 TurnOf(in Particle particle) => Matrix4x4.CreateFromQuaternion(Quaternion.Euler(particle.Rotation));

    /// <summary>Calls the function on this system, and optionally all active ones on and below its object. True if any call is.</summary>
    private bool AnyOf(bool withChildren, Func<ParticleSystem, bool> ask) => withChildren ? AnyBelow(SceneObject, ask) : ask(this);

    private static bool AnyBelow(SceneObject sceneObject, Func<ParticleSystem, bool> ask)
    {
        bool any = false;
        for (int i = 0; i < sceneObject.Components.Count; i++)
            any |= sceneObject.Components[i] is ParticleSystem { IsEnabled: true } system && ask(system);
        for (int i = 0; i < sceneObject.Children.Count; i++)
            any |= sceneObject.Children[i].IsActive && AnyBelow(sceneObject.Children[i], ask);
        return any;
    }
}
