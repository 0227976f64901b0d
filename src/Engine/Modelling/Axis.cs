namespace Brakmoor.Engine.Modelling;

/// <summary>Right, up and forward.</summary>
public enum Axis
{
    X,
    Y,
    Z,
}
