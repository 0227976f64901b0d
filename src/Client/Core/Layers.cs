namespace Brakmoor.Client.Core;

/// <summary>The layers used in a battle, and the masks for physics casts.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Vehicle = 1;
    public const int DamageObstacle = 2;
    public const int Terrain = 3;
    public const int Corpse = 4;
    public const int NavigationObstacle = 5;
    public const int PlayerShield = 6;

    private static readonly string[] NamesByNumber =
        [Names.Default, Names.Vehicle, Names.DamageObstacle, Names.Terrain, Names.Corpse, Names.NavigationObstacle, Names.PlayerShield];

    public static int NameToLayer(string name) => Array.IndexOf(NamesByNumber, name) is >= 0 and var layer
        ? layer
        : throw new ArgumentException($"There is no layer \"{name}\".", nameof(name));

    public static int CreateLayerMask(bool exclude, params ReadOnlySpan<int> layers) =>
        exclude ? ~LayerMask.Of(layers) : LayerMask.Of(layers);

    /// <summary>
    /// Shields only stop shots. A wreck falls differently on every client, so it must not be in a vehicle's way;
    /// and its loose parts start inside it.
    /// </summary>
    public static void SetUpCollisions(LayerMatrix matrix)
    {
        matrix.Ignore(PlayerShield, LayerMask.All);
        matrix.Ignore(Corpse, LayerMask.Of(Vehicle, Corpse));
    }

    public static class Names
    {
        public const string Default = "Default";
        public const string Vehicle = "Vehicle";
        public const string DamageObstacle = "DamageObstacle";
        public const string Terrain = "Terrain";
        public const string Corpse = "Corpse";
        public const string NavigationObstacle = "NavigationObstacle";
        public const string PlayerShield = "PlayerShield";
    }

    public static class Masks
    {
        public static readonly int Default = LayerMask.Of(Layers.Default);
        public static readonly int Vehicle = LayerMask.Of(Layers.Vehicle);
        public static readonly int Focusable = Vehicle;
        public static readonly int Damageable = LayerMask.Of(Layers.DamageObstacle, Layers.Vehicle);
        public static readonly int DamageObstacle = LayerMask.Of(Layers.DamageObstacle, Terrain);
        public static readonly int NavigationSurface = LayerMask.Of(Layers.Default, Terrain, Layers.DamageObstacle);
        public static readonly int ProjectileObstacle = CreateLayerMask(exclude: true, Corpse, NavigationObstacle);

        /// <summary>Everything but shields, which only stop shots, and wrecks, which vehicles drive through.</summary>
        public static readonly int Solid = CreateLayerMask(exclude: true, PlayerShield, Corpse);

        public static readonly int AssistObstacle = NavigationSurface;

        /// <summary>Shots fly through tree crowns and over a map's border; the camera must not follow them.</summary>
        public static readonly int CameraObstacle = DamageObstacle | LayerMask.Of(NavigationObstacle);

        /// <summary>What a vehicle cannot drive on or through.</summary>
        public static readonly int Wall = LayerMask.Of(Layers.DamageObstacle, NavigationObstacle);

        /// <summary>What wheels drive on, and what the navigation mesh is baked from.</summary>
        public static readonly int Ground = NavigationSurface | LayerMask.Of(NavigationObstacle);
    }
}
