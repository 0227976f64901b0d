global using Brakmoor.Shared.Core;
global using EngineDI;
global using GameServerProtocol.Sources.SignalBus;
global using MorvelLib.TaskQueueLib;
global using QVUtils.Reactive;
