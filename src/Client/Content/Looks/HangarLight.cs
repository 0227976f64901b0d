namespace Brakmoor.Client.Content;

/// <summary>The hangar's look and lamps: cold light from the windows and the door, and a warm lamp over the workbench.</summary>
public static class HangarLight
{
    public static SceneObject Create() => new("Light")
    {
        Children =
        [
            Looks.Hangar.Create(),
            Lamp(new(7.5f, 5, 7.5f), reach: 13, new(0.94f, 1.45f, 2.13f)),
            Lamp(new(6.2f, 3.4f, -5), reach: 12, new(0.75f, 1.14f, 1.73f)),
            Lamp(new(0, 6.8f, 9), reach: 13, new(0.7f, 1.12f, 1.68f)),
            Lamp(new(-8.5f, 4.6f, 7.5f), reach: 12, new(2.47f, 1.37f, 0.65f)),
        ],
    };

    private static SceneObject Lamp(Vector3 at, float reach, Vector3 light) =>
        new("Lamp") { At = at, Components = [new Lamp { Reach = reach, Light = light }] };
}
