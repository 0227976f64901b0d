global using Brakmoor.Shared.Serialization;
