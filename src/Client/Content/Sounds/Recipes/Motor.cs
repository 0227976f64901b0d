using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>
/// An engine and its four loops. All loops begin with the same cylinder and contain whole revolutions, so loops that
/// are started together and play at the pitches of <see cref="Pitch"/> stay in step: they cross-fade like one engine.
/// </summary>
/// <param name="Cylinders">The strength of each cylinder in firing order: what is uneven here is the engine's burble.</param>
/// <param name="Idle">RPM at fraction 0 of the game's range.</param>
/// <param name="Top">RPM at fraction 1.</param>
/// <param name="Pipe">The tone of the exhaust pipe in Hz.</param>
/// <param name="Rough">The amount of mechanical knocking.</param>
/// <param name="Whistle">The amount of turbine whine.</param>
public sealed record Motor(string Name, double[] Cylinders, double Idle, double Top, double Pipe, double Rough, double Whistle)
{
    private const int VolumeSteps = 100;

    /// <summary>An idling engine's volume, compared to full speed.</summary>
    private const float IdleVolume = .5f;

    public static readonly Motor
        Light = new("EngineLight", [1, .8, .5, .66], 1000, 5400, 122, .25, 0),
        Medium = new("EngineMedium", [1, .45, .55, 1, .4, .92, 1, .5], 620, 3000, 74, .3, .1),
        Heavy = new("EngineHeavy", [1, .8, .9, .66, .95, .75], 470, 1900, 52, .75, .3);

    /// <summary>The fraction of the range at which each loop is at its own pitch and alone.</summary>
    public static readonly (string Name, double At)[] Layers = [("Idle", .07), ("Low", .3), ("Middle", .6), ("High", .95)];

    public IEnumerable<Recipe> Recipes => Layers.Select((layer, i) =>
    {
        double cycle = 120 / Turns(layer.At);   // every cylinder fires once in two revolutions
        return new Recipe(Name + layer.Name, Math.Round(2.4 / cycle) * cycle, take => Run(take, cycle, i / 3.0)) { Loops = true };
    });

    /// <summary>
    /// A layer's volume over the range: loudest at its own fraction, silent at its neighbours'. Together they grow louder with the speed.
    /// </summary>
    public static Curve Volume(int layer)
    {
        var places = Enumerable.Range(0, VolumeSteps + 1).Select(step => (float)step / VolumeSteps);
        return Curve.Linear([.. places.Select(at => (at, Volume(layer, at) * MathX.Lerp(IdleVolume, 1, at)))]);
    }

    /// <summary>A layer's playback speed over the range.</summary>
    public Curve Pitch(int layer) =>
        Curve.Linear((0, (float)(Idle / Turns(Layers[layer].At))), (1, (float)(Top / Turns(Layers[layer].At))));

    private static float Volume(int layer, double fraction)
    {
        double at = Layers[layer].At;
        int neighbour = fraction < at ? layer - 1 : layer + 1;
        if (neighbour < 0 || neighbour == Layers.Length)
            return 1;

        double distance = (fraction - at) / (Layers[neighbour].At - at);
        return (float)Math.Pow(Math.Max(0, 1 - distance), .7);
    }

    private double Turns(double fraction) => Idle + (Top - Idle) * fraction;

    /// <param name="load">0 idle, 1 full.</param>
    private Stereo Run(Take take, double cycle, double load)
    {
        double stroke = cycle / Cylinders.Length, puff = .003 + .22 * stroke;
        int fired = 0;
        Signal Fire()
        {
            // One stroke: a valve opens, hot gas bursts out and is ragged behind its front.
            double strength = Cylinders[fired++ % Cylinders.Length] * take.Near(1, .16 - .06 * load);
            var gas = 1 + take.White(puff).Lowpass(2500 + 3500 * load) * (.5 + .7 * load);
            return gas * [(0, 0), (.0003, 1), (puff, 0)] * strength;
        }
        var gas = take.Repeat(1 / stroke, Fire, .05 - .03 * load).Highpass(25);
        var exhaust = (gas.Echo(.5 / Pipe, -.5, 1500 + 1500 * load) * (.5 + .2 * load)).Drive(1)
            .Lowpass(900 + 2300 * load).Bell(Pipe * 3, 3, 1.2).Bell(Pipe * 7, 3, 1.2);

        fired = 0;
        Signal Tappet() => take.Knock(1700 + 1500 * load, Mode.OfBar(take.Near(430 + 90 * (fired++ % 4), .05), .03)) * take.Near(.5, .5);
        var iron = take.Repeat(1 / stroke, Tappet, .1);
        var breath = take.Pink().Band(600 + 900 * load, .7) * (.5 + gas.Lowpass(150) * .8);
        var turbine = take.Sine(take.Wander(2, .004) * (700 + 900 * load)) + take.Sine(take.Wander(2, .004) * (1050 + 1350 * load)) * .4;
        return exhaust + iron * (Rough * .4) + breath * (.15 + .55 * load) + turbine * (Whistle * .12 * load);
    }
}
