using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Treads and rims. All are built around the y axis, and take the height of the wheel's outer face.</summary>
internal static class WheelParts
{
    extension(MeshBuilder wheel)
    {
        /// <summary>Two staggered rows of lugs, of the current surface.</summary>
        /// <param name="filled">The fraction of the circumference that they cover.</param>
        /// <param name="slant">In degrees; both rows together make an arrow.</param>
        public void Lugs(float face, int count, float filled, float slant)
        {
            if (wheel.IsFar)
                return;

            float length = MathF.Tau * Frame.WheelRadius / count * filled;
            if (wheel.IsFolded)
            {
                wheel.Around(Axis.Y, count, () => wheel.Box(0, 0, WheelSet.Carcass - 0.005f, length, face * 1.9f, 0.08f, 0));
                return;
            }

            foreach (int row in (int[])[-1, 1])
            {
                wheel.Around(Axis.Y, count, start: row * 90f / count, part: () =>
                {
                    using (wheel.At(0, row * face * 0.52f, WheelSet.Carcass - 0.005f, pitch: 90))
                    using (wheel.At(0, 0, 0, yaw: row * slant))
                        wheel.Taper(0, 0, 0, length, 0.08f, face * 0.98f, length * 0.8f, face * 0.86f, 0, 0);
                });
            }
        }

        /// <summary>A road tread: bands that run all the way round.</summary>
        public void Bands(float face, int count)
        {
            if (wheel.IsFar)
                return;

            float width = (face - 0.04f) * 2 / count;
            foreach (float y in Forms.Steps(0.04f - face + width / 2, face - 0.04f - width / 2, count))
            {
                float foot = width * 0.5f, crown = width * 0.36f;
                Vector2[] band =
                [
                    new(WheelSet.Carcass - 0.02f, y - foot), new(Frame.WheelRadius, y - crown),
                    new(Frame.WheelRadius, y + crown), new(WheelSet.Carcass - 0.02f, y + foot),
                ];
                wheel.Of(Surfaces.Rubber).Lathe(band, 0, 24);
            }
        }

        /// <summary>A rim of the current surface that sinks to a floor of another surface.</summary>
        public void Dish(float face, float radius, float depth, Surface? floor = null)
        {
            var rim = wheel.Surface;
            if (wheel.IsFar)
            {
                wheel.Of(floor ?? rim.Tint(Rgb.Scale(rim.Colour, 0.8f))).Ring(face - 0.04f, 0, radius);
                wheel.Surface = rim;
                return;
            }

            wheel.Lathe(
                [
                    new(radius + 0.015f, face - 0.03f), new(radius, face + 0.012f),
                    new(radius - 0.03f, face), new(radius - 0.05f, face - depth),
                ],
                0, 20);
            wheel.Of(floor ?? rim).Lathe([new(radius - 0.05f, face - depth), new(0, face - depth)], 0, 20);
            wheel.Surface = rim;
        }

        /// <summary>A flat ring of the current surface on the wheel's face.</summary>
        public void Ring(float height, float inner, float outer) => wheel.Lathe([new(outer, height), new(inner, height)], 0, 24);

        /// <summary>Spokes of the current surface, as wide as given at the hub and at the rim.</summary>
        public void Spokes(float face, float radius, int count, float atHub, float atRim, float twist = 0)
        {
            if (wheel.IsFar)
            {
                // One disc that covers as much of the dish as they do.
                float share = MathF.Min(1, count * (atHub + atRim) / (MathF.Tau * radius));
                wheel.Ring(face + 0.01f, 0, radius * MathF.Sqrt(share));
                return;
            }

            Vector2[] spoke =
                [new(-atHub / 2, 0.03f), new(atHub / 2, 0.03f), new(twist + atRim / 2, radius), new(twist - atRim / 2, radius)];
            wheel.Around(Axis.Y, count, () => wheel.Extrude(Axis.Y, spoke, face - 0.06f, face - 0.005f, 0));
        }

        /// <summary>A cap of the current surface over the hub.</summary>
        public void Cap(float foot, float radius, float height)
        {
            float top = foot + height;
            Vector2[] dome = wheel.IsFolded ? [] : [new(radius * 0.85f, foot + height * 0.7f), new(radius * 0.45f, top)];
            wheel.Lathe([new(radius, foot), .. dome, new(0, top)], 0, 12);
        }

        public void Nuts(float height, float radius, int count) =>
            wheel.Around(Axis.Y, count, () => wheel.Of(Surfaces.Steel).Rivet(new(0, height, radius), Vector3.UnitY));
    }
}
