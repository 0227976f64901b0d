using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Machinery that vehicles share. Each method may change the builder's surface.</summary>
internal static class Fittings
{
    public static readonly Surface Chrome = new(0xb4b9be, Gloss: 0.85f, Metal: 0.55f);
    public static readonly Surface Bone = new(0xc4b99c, Gloss: 0.35f, Wear: 0.3f);
    public static readonly Surface Amber = new(0xffa21e, Gloss: 0.8f, Glow: 0.3f);

    /// <summary>Paint in a colour that no livery changes.</summary>
    public static Surface Enamel(uint colour) => Surfaces.Enamel.Tint(colour);

    extension(MeshBuilder model)
    {
        /// <summary>A round lamp that faces forwards, or backwards with a turn of 180.</summary>
        public void Lamp(float x, float y, float z, float radius, Surface? light = null, float turn = 0)
        {
            using (model.At(x, y, z, 90, turn, scale: radius))
            {
                if (!model.IsFar)
                    model.Of(Surfaces.Gunmetal).Lathe(
                        [new(0, -1.1f), new(0.8f, -0.9f), new(1.18f, -0.1f), new(1.18f, 0.3f), new(0.92f, 0.3f)], 0, 12);
                model.Of(light ?? Surfaces.HeadLight).Lathe([new(0.93f, 0.28f), new(0, 0.42f)], 0, 12);
            }
        }

        public void TailLamp(float x, float y, float z, float radius) => model.Lamp(x, y, z, radius, Surfaces.TailLight, turn: 180);

        /// <summary>A row of lamps on a bar across the model.</summary>
        public void LampBar(float y, float z, float halfWidth, int count, float radius = 0.07f)
        {
            model.Of(Surfaces.Dark).Box(0, y - radius, z - 0.04f, halfWidth * 2 + 0.1f, 0.06f, 0.07f, 0);
            foreach (float x in Forms.Steps(-halfWidth, halfWidth, count))
                model.Lamp(x, y, z, radius);
        }

        /// <summary>A light on a foot that is seen from all sides.</summary>
        public void Beacon(float x, float y, float z, Surface light)
        {
            model.Of(Surfaces.Dark).Drum(Axis.Y, x, y + 0.02f, z, 0.085f, 0.05f, 0, sides: 10);
            model.Of(light).Drum(Axis.Y, x, y + 0.1f, z, 0.07f, 0.12f, 0.015f, 0.05f, 10);
        }

        /// <summary>A pipe through points, of the current surface, whose mouth glows.</summary>
        public void Exhaust(float radius, params Vector3[] path)
        {
            model.Tube(radius, path);
            if (model.IsFar)
                return;

            using (model.Along(path[^1], path[^1] * 2 - path[^2]))
            {
                model.Of(Surfaces.Gunmetal).Pipe(Axis.Z, 0, 0, 0, radius * 1.2f, radius * 0.85f, 0.08f, 0, 10);
                model.Of(Surfaces.Ember with { Glow = 0.16f }).Drum(Axis.Z, 0, 0, 0, radius * 0.86f, 0.012f, 0, sides: 8);
            }
        }

        /// <summary>An upright exhaust in a heat shield.</summary>
        public void Stack(float x, float foot, float z, float height, float radius = 0.07f)
        {
            model.Of(Surfaces.Rust).Drum(Axis.Y, x, foot + height * 0.45f, z, radius * 1.45f, height * 0.55f, 0.015f);
            model.Of(Surfaces.Steel).Exhaust(radius, new(x, foot, z), new(x, foot + height - 0.1f, z), new(x, foot + height, z - 0.1f));
        }

        /// <summary>A coil spring over a damper.</summary>
        public void Spring(Vector3 low, Vector3 high, float radius, Surface coil)
        {
            const int turns = 5, points = turns * 6 + 1;
            float length = Vector3.Distance(low, high);
            model.Of(Surfaces.Steel).Tube(radius * 0.5f, low, high);
            var wire = Forms.Arc(Vector2.Zero, radius, 0, turns * 360, points)
                .Zip(Forms.Steps(length * 0.15f, length * 0.9f, points), (around, along) => new Vector3(around, along));
            using (model.Along(low, high))
                model.Of(coil).Bar(radius * 0.22f, 4, [.. wire]);
        }

        /// <summary>A hydraulic cylinder.</summary>
        public void Piston(Vector3 foot, Vector3 end, float radius)
        {
            model.Of(Chrome).Tube(radius * 0.55f, foot, end);
            model.Of(Surfaces.Dark).Tube(radius, foot, Vector3.Lerp(foot, end, 0.55f));
        }

        /// <summary>An eye for towing.</summary>
        public void Shackle(float x, float y, float z)
        {
            using (model.At(x, y, z, roll: 90))
                model.Of(Surfaces.Steel).Hoop(0, 0, 0, 0.06f, 0.02f, 8);
        }

        /// <summary>A beam across the model, with an eye on each side.</summary>
        /// <returns>The face that points away from the model's centre.</returns>
        public Patch Bumper(float y, float z, float halfWidth, float height = 0.2f)
        {
            const float depth = 0.18f;
            float face = z + MathF.Sign(z) * depth / 2;
            model.Box(0, y, z, halfWidth * 2, height, depth, 0.035f);
            model.Both(_ => model.Shackle(halfWidth * 0.55f, y - height / 2, face));
            Func<float, float, float, float, float, Patch> facing = z > 0 ? Patch.Front : Patch.Back;
            return facing(0, y, face, halfWidth * 2 - 0.1f, height - 0.07f);
        }

        /// <summary>An open engine with two banks of cylinders, standing at the given position.</summary>
        public void Engine(float y, float z, Surface covers, float size = 1)
        {
            using (model.At(0, y, z, scale: size))
            {
                model.Of(Surfaces.Gunmetal).Taper(0, 0.14f, 0, 0.36f, 0.28f, 0.66f, 0.5f, 0.66f);
                model.Both(_ =>
                {
                    using (model.At(0.2f, 0.28f, 0, roll: -35))
                    {
                        model.Of(covers).Box(0, 0.02f, 0, 0.19f, 0.14f, 0.62f, 0.03f);
                        model.Of(Chrome).Ribs(Patch.Deck(0, 0.09f, 0, 0.13f, 0.52f), 2, 0.4f, 0.015f);
                    }
                    foreach (float along in Forms.Steps(-0.2f, 0.2f, 3))
                        model.Of(Chrome).Pipe(Axis.Y, 0.06f, 0.37f, along, 0.05f, 0.036f, 0.18f, 0, 8);
                });
            }
        }

        public void Mirror(float x, float y, float z)
        {
            model.Of(Surfaces.Dark).Tube(0.016f, new(x - 0.04f, y - 0.06f, z), new(x + 0.16f, y, z + 0.04f));
            model.Box(x + 0.2f, y, z + 0.04f, 0.12f, 0.19f, 0.05f, 0.015f);
        }

        public void Aerial(float x, float y, float z, float height = 1.1f)
        {
            model.Of(Surfaces.Gunmetal).Drum(Axis.Y, x, y + 0.04f, z, 0.024f, 0.12f, 0, sides: 6);
            model.Of(Surfaces.Dark).Bar(0.009f, 4, [new(x, y, z), new(x, y + height * 0.65f, z - 0.07f), new(x, y + height, z - 0.2f)]);
        }

        /// <summary>A round lid of the current surface with a handle.</summary>
        public void Hatch(float x, float y, float z, float radius = 0.22f)
        {
            model.Drum(Axis.Y, x, y + 0.03f, z, radius, 0.08f, 0.015f, radius * 0.85f);
            model.Of(Surfaces.Steel).Tube(
                0.014f, new(x - 0.07f, y, z), new(x - 0.07f, y + 0.12f, z), new(x + 0.07f, y + 0.12f, z), new(x + 0.07f, y, z));
        }

        /// <summary>Rails with rungs between them; it is as wide as the patch and stands a little off it.</summary>
        public void Ladder(Patch patch, int rungs)
        {
            var off = patch.Lifted(0.06f);
            foreach (float side in Forms.Steps(-1, 1, 2))
                model.Tube(0.02f, patch.At(side, 0), off.At(side, 0.06f), off.At(side, 0.94f), patch.At(side, 1));
            foreach (float up in Forms.Steps(0.15f, 0.85f, rungs))
                model.Tube(0.016f, off.At(-1, up), off.At(1, up));
        }

        /// <summary>A chain that sags between two points.</summary>
        public void Chain(Vector3 from, Vector3 to, float sag)
        {
            int links = (int)(Vector3.Distance(from, to) / 0.085f) + 2;
            Vector3[] joints =
                [.. Forms.Steps(0, 1, links).Select(share => Vector3.Lerp(from, to, share) - Vector3.UnitY * sag * float.SinPi(share))];
            for (int i = 1; i < links; i++)
            {
                using (model.Along((joints[i - 1] + joints[i]) / 2, joints[i]))
                using (model.At(0, 0, 0, roll: i * 90))
                    model.Of(Surfaces.Steel).Box(0, 0, 0, 0.048f, 0.018f, 0.11f, 0);
            }
        }
    }
}
